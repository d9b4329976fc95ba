import { type NavigationProp, useNavigation } from '@react-navigation/native';

import type { CashDirection } from './cashRecords';
import type { YearMonth } from './payrollRecords';

type OfStudent = { studentId: string; studentName?: string };
type OfTeacher = { teacherId: string; fullName?: string };

/** The finance screens and what each is opened with. */
export type FinanceRoutes = {
  FinanceHome: undefined;
  FeePlans: undefined;
  /** Without an id, for a new plan. */
  FeePlanForm: { id?: string } | undefined;
  Arrears: undefined;
  Payments: undefined;
  PaymentDetail: { id: string };
  StudentFinance: OfStudent;
  AssignFeePlan: OfStudent;
  /** With a plan that is chosen already. */
  BulkAssignFeePlan: { feePlanId?: string } | undefined;
  CashJournal: undefined;
  /** For money going out, unless it says otherwise. */
  CashEntryForm: { direction?: CashDirection } | undefined;
  CashEntryDetail: { id: string };
  TeacherPayroll: undefined;
  /** In this month, unless it says otherwise. */
  TeacherPayrollDetail: OfTeacher & { month?: YearMonth };
  TeacherRateForm: OfTeacher & { currentRate?: number | null };
  StudentFees: undefined;
  StaffPayroll: undefined;
  StaffPayrollDetail: { userId: string; fullName?: string; month?: YearMonth };
  ExtraSessionForm: OfTeacher;
  RecordPayment: OfStudent & { installmentId: string };
};

/** The cash box alone, as it also stands by itself. */
export type CashRoutes = Pick<FinanceRoutes, 'CashJournal' | 'CashEntryForm' | 'CashEntryDetail'>;

/** For what stands on such a screen and opens others. */
export const useFinanceNavigation = () => useNavigation<NavigationProp<FinanceRoutes>>();
