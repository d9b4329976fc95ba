import type { YearMonth } from '../../core/money';

type OfTeacher = { teacherId: string; fullName?: string };

export type PayrollRoutes = {
  TeacherPayroll: undefined;
  /** In this month, unless it says otherwise. */
  TeacherPayrollDetail: OfTeacher & { month?: YearMonth };
  TeacherRateForm: OfTeacher & { currentRate?: number | null };
  ExtraSessionForm: OfTeacher;
  StaffPayroll: undefined;
  StaffPayrollDetail: { userId: string; fullName?: string; month?: YearMonth };
};
