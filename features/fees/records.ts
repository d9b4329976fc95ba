import type { YmdDate } from '../../core/dates';
import type { PagedList } from '../../core/http/records';
import type { MoneyAmount, PaymentMethod } from '../../core/money';

/** A yearly amount in instalments, to be assigned to students. */
export type FeePlan = {
  id: string;
  name: string;
  /** Null for all grades. */
  gradeId: string | null;
  grade: { name: string } | null;
  academicYearId: string;
  totalAmount: MoneyAmount;
  installmentsCount: number;
  /** May be a longer date-time text; its first ten characters are the day. */
  firstDueDate: string;
  intervalMonths: number;
  /** An inactive plan keeps its instalments and isn't offered any more. */
  isActive: boolean;
};

/** A plan as assigned to one student. */
export type StudentFeePlan = {
  id: string;
  feePlanId: string;
  feePlan: { name: string };
  /** The student's own total, for a grant or a discount. */
  overrideTotalAmount: MoneyAmount | null;
  remindersEnabled: boolean;
  installments: { amount: MoneyAmount; paidAmount: MoneyAmount }[];
};

export type InstallmentStatus = 'PENDING' | 'PARTIAL' | 'PAID' | 'CANCELLED';

export type Installment = {
  id: string;
  /** Its place within its plan, from 1. */
  sequence: number;
  amount: MoneyAmount;
  paidAmount: MoneyAmount;
  dueDate: string;
  status: InstallmentStatus;
  studentFeePlan: { feePlan: { name: string } };
};

export type PaymentStatus = 'COMPLETED' | 'REVERSED';

/** Never deleted: a reversal keeps it, with its reason. */
export type Payment = {
  id: string;
  amount: MoneyAmount;
  status: PaymentStatus;
  receiptNumber: string;
  paidAt: string;
  method?: PaymentMethod;
  reversedAt?: string;
  reversalReason?: string;
  installment: {
    sequence: number;
    amount: MoneyAmount;
    studentFeePlan: {
      studentId: string;
      student: { fullName: string; academicNumber: string };
      feePlan: { name: string; installmentsCount: number };
    };
  };
};

export type StudentFinanceSummary = {
  totalDue: MoneyAmount;
  totalPaid: MoneyAmount;
  totalRemaining: MoneyAmount;
  overdueInstallmentsCount: number;
};

/** One overdue instalment. */
export type ArrearsRow = {
  studentId: string;
  studentName: string;
  studentAcademicNumber: string;
  installmentSequence: number;
  feePlanName: string;
  dueDate: string;
  remaining: number;
  daysOverdue: number;
};

export type BalanceStatus = 'OVERDUE' | 'OWING' | 'NO_PLAN' | 'PAID_UP';
export type BalanceFilter = BalanceStatus | 'ALL';

export type StudentBalance = {
  studentId: string;
  fullName: string;
  academicNumber: string;
  gradeName?: string;
  sectionName?: string;
  status: BalanceStatus;
  totalPaid: MoneyAmount;
  remaining: MoneyAmount;
  nextInstallment?: { id: string; sequence: number; dueDate: string; overdue: boolean; remaining: MoneyAmount };
};

export type StudentBalancesPage = PagedList<StudentBalance> & {
  counts: Partial<Record<BalanceFilter, number>>;
  /** What all students owe, and the part of it that is late. */
  totals: { remaining: number; overdue: number };
};

/** What one request did with the students in its scope. */
export type BulkAssignResult = {
  feePlanId: string;
  requested: number;
  assigned: number;
  assignedStudentIds: string[];
  /** Whoever was left out, for one of the reasons counted below. */
  skipped: unknown[];
  skippedAlreadyAssigned: number;
  skippedNotActive: number;
  skippedHasSpecificPlan?: number;
  skippedHasPayments?: number;
  replacedPlans?: number;
  notFound: unknown[];
  totalAmountAssigned: number;
  installmentsCreated: number;
};

export type FeePlanBody = {
  name: string;
  /** Left out for all grades. */
  gradeId?: string;
  totalAmount: number;
  installmentsCount: number;
  firstDueDate: YmdDate;
  intervalMonths: number;
  academicYearId: string;
};
export type FeePlanChanges = Partial<Omit<FeePlanBody, 'gradeId' | 'academicYearId'>> & {
  gradeId?: string | null;
  isActive?: boolean;
};
export type AssignFeePlanBody = {
  feePlanId: string;
  /** Left out where the plan's own total applies. */
  overrideTotalAmount?: number;
};
export type BulkAssignScope = { studentIds: string[] } | { sectionId: string } | { gradeId: string };
export type BulkAssignBody = AssignFeePlanBody & BulkAssignScope;
export type PaymentBody = { amount: number; method: PaymentMethod; paidAt?: string };
