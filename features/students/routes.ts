import type { ReenrollPrefill } from '../accounts/records';
import type { GuardianIds } from './queries';

/** Where the office looks after students and their guardians. */
export type StudentRoutes = {
  People: { view?: 'students' | 'accounts' } | undefined;
  AdminStudentDetail: { studentId: string; fullName?: string };
  EditStudent: { studentId: string };
  NewStudent: { reenroll?: ReenrollPrefill } | undefined;
  NewGuardian: undefined;
  GuardianDetail: GuardianIds & { fullName?: string };
};
