import type { YmdDate } from '../../core/dates';
import type { DateRange, MoneyAmount, PaymentMethod } from '../../core/money';

export type CashDirection = 'IN' | 'OUT';
export type CashMethod = PaymentMethod | 'CHEQUE';
/** Who wrote an entry: a person, or the server for what was paid elsewhere. */
export type CashSource = 'MANUAL' | 'STUDENT_PAYMENT' | 'TEACHER_PAYOUT' | 'TEACHER_ADVANCE' | 'STAFF_PAYOUT';
export type CashCategory =
  | 'STUDENT_FEE'
  | 'DONATION'
  | 'RENT_INCOME'
  | 'COURSE_INCOME'
  | 'SALE'
  | 'REFUND_IN'
  | 'MISC_IN'
  | 'SALARIES'
  | 'RENT'
  | 'UTILITIES'
  | 'MAINTENANCE'
  | 'SUPPLIES'
  | 'TRANSPORT'
  | 'HOSPITALITY'
  | 'MARKETING'
  | 'TAXES'
  | 'MISC_OUT';

/** One movement of the cash box. A reversed one stays listed and counts nowhere. */
export type CashEntry = {
  id: string;
  direction: CashDirection;
  amount: MoneyAmount;
  category: CashCategory;
  /** Old entries have none. */
  source?: CashSource;
  /** The record behind an automatic entry. */
  sourceId?: string;
  /** Whom a payroll entry paid. */
  origin?: { teacherId?: string; userId?: string };
  status: 'ACTIVE' | 'REVERSED';
  description: string;
  occurredAt: string;
  method?: CashMethod;
  /** Of an invoice or a voucher. */
  reference?: string;
  recordedByName?: string;
  createdAt: string;
  reversedAt?: string;
  reversedByName?: string;
  reversalReason?: string;
};

export type CashDay = { date: YmdDate; in: number; out: number; net: number; count: number };

export type CashSummary = {
  /** Since the beginning, whatever the range; the other figures are the range's. */
  balance: number;
  totalIn: number;
  totalOut: number;
  net: number;
  /** A day without a movement may be missing. */
  days: CashDay[];
  bySource: { source: CashSource; direction: CashDirection; amount: number; count: number }[];
  byCategory: { category: CashCategory; direction: CashDirection; amount: number; count: number }[];
};

export type CollectionsReport = {
  collected: number;
  collectedCount: number;
  reversed: number;
  reversedCount: number;
  otherIncome: number;
  teacherSalaries: number;
  staffSalaries: number;
  otherExpenses?: number;
  /** What older servers call the other expenses. */
  expenses?: number;
  netCash: number;
  byMethod: { method: PaymentMethod; amount: number; count: number }[];
  /** These four are the whole school year's, whatever the range. */
  expectedTotal: number;
  paidTotal: number;
  outstandingTotal: number;
  overdueTotal: number;
};

export type MonthlyCollections = {
  year: number;
  /** January is 1. */
  months: { month: number; collected: number }[];
  peak: number;
  total: number;
};

export type CashEntryParams = DateRange & {
  direction?: CashDirection;
  source?: CashSource;
  category?: CashCategory;
  method?: CashMethod;
  page?: number;
  limit?: number;
};
export type CashEntryBody = {
  direction: CashDirection;
  amount: number;
  category: CashCategory;
  description: string;
  occurredAt: YmdDate;
  method: CashMethod;
  reference?: string;
};
