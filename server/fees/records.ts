/*
 * Defines the stored fee records and creates the collections that hold them. Records refer to each
 * other by id: a payment to its instalment, an instalment to the student's plan, and that to the
 * fee plan. The module declaration at the end adds the collections to the Institute type, so other
 * code reaches them as institute.payments and the like.
 */
import type { YmdDate } from '../../core/dates';
import type { PaymentMethod } from '../../core/money';
import type { FeePlan, InstallmentStatus, PaymentStatus } from '../../features/fees/records';
import { Collection } from '../collection';

export type FeePlanRecord = Omit<FeePlan, 'grade' | 'totalAmount' | 'firstDueDate'> & {
  totalAmount: number;
  firstDueDate: YmdDate;
};

/** How a plan was assigned. A narrower level takes precedence over a wider one. */
export type AssignmentLevel = 'GRADE' | 'SECTION' | 'STUDENT';

/** Only the current one counts. The others are kept because reversed payments refer to their instalments. */
export type StudentFeePlanRecord = {
  id: string;
  studentId: string;
  feePlanId: string;
  level: AssignmentLevel;
  overrideTotalAmount: number | null;
  remindersEnabled: boolean;
  isCurrent: boolean;
};

export type InstallmentRecord = {
  id: string;
  studentId: string;
  studentFeePlanId: string;
  sequence: number;
  amount: number;
  /**
   * Written together with the status when a payment is taken or reversed, so the two must be
   * changed together.
   */
  paidAmount: number;
  dueDate: YmdDate;
  status: InstallmentStatus;
};

export type PaymentRecord = {
  id: string;
  studentId: string;
  installmentId: string;
  amount: number;
  method: PaymentMethod;
  status: PaymentStatus;
  receiptNumber: string;
  paidAt: string;
  recordedByName?: string;
  reversedAt?: string;
  reversedByName?: string;
  reversalReason?: string;
};

/**
 * The Institute type is inferred from this object, so a collection added here appears there
 * without another declaration.
 */
export const feeRecords = () => ({
  feePlans: new Collection<FeePlanRecord>('fee-plan', 'خطة الرسوم غير موجودة'),
  studentFeePlans: new Collection<StudentFeePlanRecord>('student-plan', 'الخطة غير مُسنَدة لهذا الطالب'),
  installments: new Collection<InstallmentRecord>('installment', 'القسط غير موجود'),
  payments: new Collection<PaymentRecord>('payment', 'الدفعة غير موجودة'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof feeRecords> {}
}
