import type { HhmmTime, YmdDate } from '../../core/dates';
import type { MoneyAmount, YearMonth } from '../../core/money';
import type { Role } from '../../core/session/records';
import type { CashMethod } from '../cashBox/records';

/** Why a session is counted or excluded. */
export type SessionBasis = 'PRESENT' | 'EXCUSED' | 'ABSENT' | 'ABSENT_CONFIRMED' | 'HOLIDAY' | 'NO_EVIDENCE' | 'MANUAL';
export type SessionStatus = 'COUNTED' | 'EXCLUDED';

export type TeacherPayrollLine = {
  teacherId: string;
  fullName: string;
  isActive: boolean;
  sessions: { counted: number; extra: number; noEvidence: number };
  currentRate: number | null;
  amount: number;
  paidAmount: number;
  unpaidAmount: number;
};

/** All teachers in one month. */
export type PayrollOverview = {
  totals: { amount: number; counted: number; paidAmount: number; unpaidAmount: number; withoutRate: number };
  teachers: TeacherPayrollLine[];
};

export type PayrollSession = {
  id: string;
  date: YmdDate;
  /** Missing for extra sessions. */
  startTime?: HhmmTime;
  endTime?: HhmmTime;
  subjectName?: string;
  sectionName?: string;
  origin: 'SCHEDULE' | 'EXTRA';
  basis: SessionBasis;
  status: SessionStatus;
  statusReason?: string;
  decidedByName?: string;
  /** Null if no rate applied on that day. */
  rate: number | null;
  amount: number;
  /** Paid sessions are locked. */
  paid: boolean;
};

/** What a teacher is owed for all months up to today. */
export type PayrollDue = {
  amount: number;
  /** The amount minus advances that no payout has deducted yet. */
  netAmount?: number | null;
  advanceOutstanding?: number;
  sessions: number;
  unpricedSessions: number;
  firstUnpricedDate?: YmdDate;
};

export type TeacherRate = { id: string; sessionRate: number; effectiveFrom: string };

export type TeacherAdvance = {
  id: string;
  amount: number;
  /** The part that payouts have already deducted. */
  appliedAmount: number;
  /** "REVERSED", or another value as long as it counts. */
  status: string;
  paidAt: string;
  paidByName?: string;
  note?: string;
  reversalReason?: string;
};

export type TeacherPayout = {
  id: string;
  amount: number;
  status: 'PAID' | 'REVERSED';
  sessionsCount: number;
  upTo: YmdDate;
  paidAt: string;
  paidByName?: string;
  advancesApplied?: number;
  breakdown: { sessions: number; rate: number }[];
  reversalReason?: string;
};

/** One teacher's month. Amounts due, rates, advances and payouts cover all months. */
export type TeacherPayrollMonth = {
  teacher: { id: string; fullName: string };
  currentRate: number | null;
  summary: {
    amount: number;
    paidAmount: number;
    unpaidAmount: number;
    sessions: { counted: number; excluded: number; extra: number; noEvidence: number };
  };
  sessions: PayrollSession[];
  due: PayrollDue;
  rates: TeacherRate[];
  advances?: TeacherAdvance[] | null;
  payouts: TeacherPayout[];
};

export type StaffPayrollStatus = 'PAID' | 'DUE' | 'NO_SALARY';

export type StaffPayrollRow = {
  userId: string;
  fullName: string;
  role: Role;
  isActive: boolean;
  status: StaffPayrollStatus;
  salary: MoneyAmount | null;
  payout?: { amount: MoneyAmount; paidAt: string } | null;
};

/** All staff in one month. */
export type StaffPayrollMonth = {
  /** Missing figures count as 0. */
  totals: {
    salaries?: MoneyAmount;
    paid?: MoneyAmount;
    paidCount?: number;
    remaining?: MoneyAmount;
    dueCount?: number;
  };
  staff: StaffPayrollRow[];
  /** False for months that haven't begun. */
  payable: boolean;
};

export type StaffSalary = {
  id: string;
  monthlyAmount: MoneyAmount;
  /** The first day of a month. */
  effectiveFrom: string;
  createdByName?: string;
  note?: string;
};

export type StaffPayout = {
  id: string;
  month: YearMonth;
  amount: MoneyAmount;
  /** The monthly salary at the time of the payment. */
  baseAmount: MoneyAmount | null;
  method: CashMethod | null;
  note?: string;
  status: 'PAID' | 'REVERSED';
  paidAt: string;
  paidByName?: string;
  reversedByName?: string;
  reversalReason?: string;
};

export type StaffPayrollFile = {
  user: { fullName: string; role: Role; isActive: boolean };
  currentSalary: StaffSalary | null;
  salaries: StaffSalary[];
  payouts: StaffPayout[];
};

export type TeacherRateBody = { sessionRate: number; effectiveFrom: YmdDate; note?: string };
export type ExtraSessionsBody = { date: YmdDate; count: number; reason: string };
/** "AUTO" restores the status that the server determines, and needs no reason. */
export type SessionDecision = { status: SessionStatus | 'AUTO'; reason?: string };
export type TeacherPayoutBody = { method: CashMethod; note?: string };
export type TeacherAdvanceBody = { amount: number; method: CashMethod; note?: string };
export type StaffSalaryBody = { monthlyAmount: number; effectiveFrom: YmdDate; note?: string };
export type StaffPayoutBody = { month: YearMonth; amount: number; method: CashMethod; note?: string };
