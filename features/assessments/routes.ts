import type { BookRoutes } from './book';

/** The administration's screens for assessment types and for changes of marks. */
export type AssessmentsAdminRoutes = {
  AssessmentsAdminMenu: undefined;
  AssessmentTypeForm: undefined;
  ApproveGradeEdit: undefined;
};

declare module '../../core/navigation' {
  interface AllRoutes extends AssessmentsAdminRoutes, BookRoutes {}
}
