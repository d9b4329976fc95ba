/** @jest-environment node */
import { type DayBasis, deduct, dueOf, dueSessions, monthFigures, priceSession, rateOn } from './pay';
import type { SessionRecord } from './records';

const today = '2026-03-10';
/**
 * The last two start on the same day, so their order in the list decides, and 160.5 applies from
 * March.
 */
const rates = [
  { id: 'a', teacherId: 't', sessionRate: 100, effectiveFrom: '2026-02-01' },
  { id: 'b', teacherId: 't', sessionRate: 150.5, effectiveFrom: '2026-03-01' },
  { id: 'c', teacherId: 't', sessionRate: 160.5, effectiveFrom: '2026-03-01' },
];

const session = (date: string, fields: Partial<SessionRecord> = {}): SessionRecord => ({
  id: date,
  teacherId: 't',
  date,
  origin: 'SCHEDULE',
  decision: null,
  paidAs: null,
  ...fields,
});
/**
 * The default basis makes a session count, so only tests about attendance need to name one.
 */
const priced = (of: SessionRecord, basis: DayBasis['basis'] = 'PRESENT') =>
  priceSession(of, () => ({ basis }), rates, today);
/**
 * The id is the amount as text, so advances in one test need different amounts to be told apart.
 */
const advance = (amount: number, appliedAmount = 0, status: 'ACTIVE' | 'REVERSED' = 'ACTIVE') => ({
  id: `${amount}`,
  amount,
  appliedAmount,
  status,
});

// Before the first rate the result is null, not 0, which keeps an unpriced lesson distinct from
// one that is worth nothing.
test.each([
  ['2026-01-31', null],
  ['2026-02-28', 100],
  ['2026-03-01', 160.5],
])('a lesson of %s is worth %p', (date, rate) => expect(rateOn(rates, date)).toBe(rate));

test.each([
  ['PRESENT', 100],
  ['NO_EVIDENCE', 100],
  ['HOLIDAY', 0],
  ['EXCUSED', 0],
  ['ABSENT', 0],
  ['ABSENT_CONFIRMED', 0],
] as const)('a day that is %s is worth %i', (basis, amount) =>
  expect(priced(session('2026-02-02'), basis).amount).toBe(amount),
);

test("a person's decision overrides the teacher's attendance, and a paid session keeps its price", () => {
  const decision = { status: 'COUNTED', reason: 'حضر' } as const;
  // The decision replaces the attendance, but the price is still the rate of the day, 100.
  expect(priced(session('2026-02-02', { decision }), 'ABSENT')).toMatchObject({ basis: 'MANUAL', amount: 100 });
  // The stored rate of 70 differs from the 100 in force that day, which shows that a paid session
  // isn't priced again.
  const paidAs = { payoutId: 'p', rate: 70, basis: 'PRESENT' } as const;
  expect(priced(session('2026-02-02', { paidAs }), 'ABSENT')).toMatchObject({ basis: 'PRESENT', amount: 70 });
});

test("a future extra session doesn't count yet", () => {
  const decision = { status: 'COUNTED', reason: 'تعويض' } as const;
  // One session is today and one tomorrow. Both are decided as COUNTED, so only the date keeps the
  // second from being earned.
  const extra = [today, '2026-03-11'].map((date) => priced(session(date, { origin: 'EXTRA', decision })));
  expect(dueSessions(extra)).toHaveLength(1);
  expect(monthFigures(extra, dueSessions(extra), [])).toMatchObject({ amount: 160.5, sessions: { extra: 1 } });
});

test('advances cover the oldest due sessions of any month', () => {
  const february = [session('2026-02-02'), session('2026-02-03')].map((of) => priced(of));
  const march = [session('2026-03-02')].map((of) => priced(of));
  // March is passed first, so the result depends on dueSessions sorting by date.
  const due = dueSessions([...march, ...february]);
  // The first advance is used up and the second reversed, so only the 250 of the third is
  // outstanding.
  const advances = [advance(30, 30), advance(500, 0, 'REVERSED'), advance(250)];
  // 100 + 100 + 160.5 = 360.5 is due, and 250 less leaves 110.5.
  expect(dueOf(due, advances)).toMatchObject({ amount: 360.5, advanceOutstanding: 250, netAmount: 110.5 });
  // The 250 cover both February sessions with 100 each. The remaining 50 go to March, where 160.5
  // - 50 = 110.5 stays unpaid.
  expect(monthFigures(february, due, advances)).toMatchObject({ paidAmount: 200, unpaidAmount: 0 });
  expect(monthFigures(march, due, advances)).toMatchObject({ paidAmount: 50, unpaidAmount: 110.5 });
});

test('a payout deducts the oldest advance first, and no more than is due', () => {
  // The first advance has 40 - 10 = 30 left and the second 50. That leaves 20 of the 100, so the
  // third is deducted only in part.
  expect(deduct([advance(40, 10), advance(50), advance(60)], 100)).toEqual([
    { advanceId: '40', amount: 30 },
    { advanceId: '50', amount: 50 },
    { advanceId: '60', amount: 20 },
  ]);
});
