import type { YmdDate } from '../../core/dates';
import type { CASH_METHODS, CashRange, MoneyAmount, PaymentMethod } from '../../core/money';
import type { CASH_CATEGORIES } from './words';

export type CashDirection = 'IN' | 'OUT';
export type CashMethod = (typeof CASH_METHODS)[number];
/** What created an entry: a person, or the server when money was paid elsewhere in the app. */
export type CashSource = 'MANUAL' | 'STUDENT_PAYMENT' | 'TEACHER_PAYOUT' | 'TEACHER_ADVANCE' | 'STAFF_PAYOUT';
export type CashCategory = (typeof CASH_CATEGORIES)[CashDirection][number]['code'] | 'STUDENT_FEE';

/** One entry of the cash box. A reversed entry stays in the list but is left out of all totals. */
export type CashEntry = {
  id: string;
  direction: CashDirection;
  amount: MoneyAmount;
  category: CashCategory;
  /** Missing in old entries. */
  source?: CashSource;
  /** The id of the record that created an automatic entry. */
  sourceId?: string;
  /** The recipient of a payroll entry. */
  origin?: { teacherId?: string; userId?: string };
  status: 'ACTIVE' | 'REVERSED';
  description: string;
  occurredAt: string;
  method?: CashMethod;
  /** The number of an invoice or voucher. */
  reference?: string;
  recordedByName?: string;
  createdAt: string;
  reversedAt?: string;
  reversedByName?: string;
  reversalReason?: string;
};

export type CashDay = { date: YmdDate; in: number; out: number; net: number; count: number };

export type CashSummary = {
  /** All-time, whatever the range; the other figures are for the range. */
  balance: number;
  totalIn: number;
  totalOut: number;
  net: number;
  /** Days without entries may be missing. */
  days: CashDay[];
  bySource: { source: CashSource; direction: CashDirection; amount: number; count: number }[];
  byCategory: { category: CashCategory; direction: CashDirection; amount: number; count: number }[];
};

/** Missing figures count as 0. */
export type CollectionsReport = {
  collected?: number;
  collectedCount?: number | null;
  reversed?: number;
  reversedCount?: number | null;
  otherIncome?: number;
  teacherSalaries?: number;
  staffSalaries?: number;
  otherExpenses?: number;
  /** Older servers send `expenses` instead of the other expenses. */
  expenses?: number;
  netCash?: number;
  byMethod: { method: PaymentMethod; amount: number; count: number }[];
  /** These four cover the whole school year, whatever the range. */
  expectedTotal?: number;
  paidTotal?: number;
  outstandingTotal?: number;
  overdueTotal?: number;
};

export type MonthlyCollections = {
  year: number;
  /** 1 to 12. */
  months: { month: number; collected: number }[];
  peak: number;
  total: number;
};

export type CashEntryParams = CashRange & {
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
