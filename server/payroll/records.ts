import type { HhmmTime, YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import type { CashMethod } from '../../features/cashBox/records';
import type { SessionBasis, SessionStatus } from '../../features/payroll/records';
import { Collection } from '../collection';

/** A lesson that was given, with the names of that day, because the timetable may change later. */
export type SessionRecord = {
  id: string;
  teacherId: string;
  date: YmdDate;
  /** Missing for extra sessions. */
  sectionId?: string;
  startTime?: HhmmTime;
  endTime?: HhmmTime;
  subjectName?: string;
  sectionName?: string;
  origin: 'SCHEDULE' | 'EXTRA';
  /** A person's decision. It overrides the teacher's attendance on that day. */
  decision: { status: SessionStatus; reason: string; byName?: string } | null;
  /** The values at the payout, which later changes of rates or attendance don't affect. */
  paidAs: { payoutId: string; rate: number; basis: SessionBasis } | null;
};

export type RateRecord = { id: string; teacherId: string; sessionRate: number; effectiveFrom: YmdDate; note?: string };

type Paid = { paidAt: string; paidByName?: string; method: CashMethod; note?: string };
type MaybeReversed<Status = 'PAID'> = {
  status: Status | 'REVERSED';
  reversedAt?: string;
  reversedByName?: string;
  reversalReason?: string;
};

export type AdvanceRecord = Paid &
  MaybeReversed<'ACTIVE'> & {
    id: string;
    teacherId: string;
    amount: number;
    /** How much of it payouts have deducted. */
    appliedAmount: number;
  };

export type PayoutRecord = Paid &
  MaybeReversed & {
    id: string;
    teacherId: string;
    amount: number;
    sessionsCount: number;
    upTo: YmdDate;
    breakdown: { sessions: number; rate: number }[];
    /** The amounts deducted from advances. */
    deducted: { advanceId: string; amount: number }[];
  };

export type SalaryRecord = {
  id: string;
  userId: string;
  monthlyAmount: number;
  /** The first day of a month. */
  effectiveFrom: YmdDate;
  createdByName?: string;
  note?: string;
};

export type StaffPayoutRecord = Paid &
  MaybeReversed & { id: string; userId: string; month: YearMonth; amount: number; baseAmount: number | null };

export const payrollRecords = () => ({
  sessionsGiven: new Collection<SessionRecord>('session', 'الجلسة غير موجودة'),
  teacherRates: new Collection<RateRecord>('rate'),
  teacherAdvances: new Collection<AdvanceRecord>('advance', 'الدفعة غير موجودة'),
  teacherPayouts: new Collection<PayoutRecord>('payout', 'الصرف غير موجود'),
  staffSalaries: new Collection<SalaryRecord>('salary'),
  staffPayouts: new Collection<StaffPayoutRecord>('staff-payout', 'الصرف غير موجود'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof payrollRecords> {}
}
