import type { YmdDate } from '../../core/dates';
import type { PagedList } from '../../core/http/records';
import type { MoneyAmount, PaymentMethod } from '../../core/money';

/** An amount for a school year, split into instalments, that can be assigned to students. */
export type FeePlan = {
  id: string;
  name: string;
  /** Null for all grades. */
  gradeId: string | null;
  grade: { name: string } | null;
  academicYearId: string;
  totalAmount: MoneyAmount;
  installmentsCount: number;
  /** May include a time; the first ten characters are the date. */
  firstDueDate: string;
  intervalMonths: number;
  /** An inactive plan can't be assigned any more, but keeps its instalments. */
  isActive: boolean;
};

/** A plan as assigned to one student. */
export type StudentFeePlan = {
  id: string;
  feePlanId: string;
  feePlan: { name: string };
  /** A custom total for this student, for a grant or a discount. */
  overrideTotalAmount?: MoneyAmount | null;
  remindersEnabled: boolean;
  installments: { amount: MoneyAmount; paidAmount: MoneyAmount }[];
};

export type InstallmentStatus = 'PENDING' | 'PARTIAL' | 'PAID' | 'CANCELLED';

export type Installment = {
  id: string;
  /** The position in the plan, starting at 1. */
  sequence: number;
  amount: MoneyAmount;
  paidAmount: MoneyAmount;
  dueDate: string;
  status: InstallmentStatus;
  studentFeePlan: { feePlan: { name: string } };
};

export type PaymentStatus = 'COMPLETED' | 'REVERSED';

/** Payments are never deleted. A reversed one keeps its record and the reason. */
export type Payment = {
  id: string;
  amount: MoneyAmount;
  status: PaymentStatus;
  receiptNumber: string;
  paidAt: string;
  method?: PaymentMethod;
  recordedByName?: string;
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

/** The reply to a reversal. Of the instalment it may name only the student. */
export type ReversedPayment = Omit<Payment, 'installment'> & {
  installment: { studentFeePlan: { studentId: string } };
};

/** Missing figures count as 0. */
export type StudentFinanceSummary = {
  totalDue?: MoneyAmount;
  totalPaid?: MoneyAmount;
  totalRemaining?: MoneyAmount;
  overdueInstallmentsCount?: number;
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

/** In display order. */
export const BALANCE_STATUSES = ['OVERDUE', 'OWING', 'NO_PLAN', 'PAID_UP'] as const;
export type BalanceStatus = (typeof BALANCE_STATUSES)[number];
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
  /** The balance of all students, and how much of it is overdue. */
  totals: { remaining: number; overdue: number };
};

/** The result of one bulk assignment request. */
export type BulkAssignResult = {
  feePlanId: string;
  requested: number;
  assigned: number;
  assignedStudentIds: string[];
  /** The students that were skipped, for the reasons counted below. */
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
  /** Omitted for all grades. */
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
  /** Omitted if the plan's own total applies. */
  overrideTotalAmount?: number;
};
export type BulkAssignScope = { studentIds: string[] } | { sectionId: string } | { gradeId: string };
export type BulkAssignBody = AssignFeePlanBody & BulkAssignScope;
export type PaymentBody = { amount: number; method: PaymentMethod; paidAt?: string };
