/** Where the administration decides how students are marked. */
export type AssessmentsAdminRoutes = {
  AssessmentsAdminMenu: undefined;
  AssessmentTypeForm: undefined;
  ApproveGradeEdit: undefined;
};
