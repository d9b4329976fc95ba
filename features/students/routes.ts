/*
 * Lists the parameters that each student and guardian screen takes, and adds them to the app's
 * routes.
 */
import type { ReenrollPrefill } from '../accounts/records';
import type { GuardianIds } from './queries';

/** The office's screens for students and guardians. */
export type StudentRoutes = {
  People: { view?: 'students' | 'accounts' } | undefined;
  AdminStudentDetail: { studentId: string; fullName?: string };
  EditStudent: { studentId: string };
  NewStudent: { reenroll?: ReenrollPrefill } | undefined;
  NewGuardian: undefined;
  GuardianDetail: GuardianIds & { fullName?: string };
};

/**
 * Merges into the existing interface, so navigation typed by `AllRoutes` knows these screens too.
 */
declare module '../../core/navigation' {
  interface AllRoutes extends StudentRoutes {}
}
