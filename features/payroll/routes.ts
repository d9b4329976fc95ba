/*
 * Types the params of the payroll screens and merges them into the app-wide AllRoutes.
 */
import type { YearMonth } from '../../core/money';

type OfTeacher = { teacherId: string; fullName?: string };

export type PayrollRoutes = {
  TeacherPayroll: undefined;
  /** The current month by default. */
  TeacherPayrollDetail: OfTeacher & { month?: YearMonth };
  /**
   * The form treats an absent rate, null and 0 alike, as no rate set.
   */
  TeacherRateForm: OfTeacher & { currentRate?: number | null };
  ExtraSessionForm: OfTeacher;
  StaffPayroll: undefined;
  StaffPayrollDetail: { userId: string; fullName?: string; month?: YearMonth };
};

declare module '../../core/navigation' {
  interface AllRoutes extends PayrollRoutes {}
}
