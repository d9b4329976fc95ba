/*
 * Checks the pure helpers behind the cash box screen: labels and grouping, chart days and sizes,
 * and links from an entry to its origin. Nothing is rendered and no server is needed.
 */
import { buildChartDays } from './chartDays';
import { originOf } from './originOf';
import { barHeight, columnWidth } from './parts/CashFlowChart';
import { buildBoxLines, cashCategoryMeta, cashSourceMeta, sourceOf } from './words';

// The two fallbacks differ on purpose of the expectations: an unknown source is shown as a dash,
// while an unknown category keeps its raw key as the label.
test('an entry without a source gets it from its category, and unknown sources and categories have a label', () => {
  expect(sourceOf({ category: 'STUDENT_FEE' })).toBe('STUDENT_PAYMENT');
  expect(sourceOf({ category: 'RENT' })).toBe('MANUAL');
  expect(cashSourceMeta('GRANT').label).toBe('—');
  expect(cashCategoryMeta('STUDENT_FEE').label).toBe('دفعة رسوم طالب');
  expect(cashCategoryMeta('ZAKAT')).toMatchObject({ label: 'ZAKAT', icon: 'ellipsis-horizontal-outline' });
});

// Lines without any totals must still be present with 0, and their order is part of the
// expectation. The manual amount of 70 lands in expenses because its direction is OUT.
test('income and expenses are grouped into six lines, by source and direction', () => {
  const lines = buildBoxLines([
    { source: 'MANUAL', direction: 'OUT', amount: 70, count: 2 },
    { source: 'TEACHER_ADVANCE', direction: 'OUT', amount: 10, count: 1 },
  ]);
  expect(lines.map(({ key, amount }) => `${key} ${amount}`)).toEqual([
    'fees 0',
    'other-in 0',
    'teachers 0',
    'teacher-advances 10',
    'staff 0',
    'expenses 70',
  ]);
});

/**
 * The count of 1 tells a day with entries from a filled-in day, whose count is 0.
 */
const moved = (date: string) => ({ date, in: 5, out: 0, net: 5, count: 1 });

test('the chart fills the gaps of a period with zeros, and without a period shows only days with entries', () => {
  // Listed newest first, so the case without a period also proves the sorting. 27 February lies
  // before the month's range and must be dropped there.
  const days = [moved('2026-03-03'), moved('2026-02-27')];
  const month = buildChartDays(days, { from: '2026-03-01', to: '2026-03-04' });
  expect(month.map(({ date, count }) => `${date} ${count}`)).toEqual([
    '2026-03-01 0',
    '2026-03-02 0',
    '2026-03-03 1',
    '2026-03-04 0',
  ]);
  expect(buildChartDays(days, {}).map(({ date }) => date)).toEqual(['2026-02-27', '2026-03-03']);
  // 1 January to 4 March is 63 days. The last 31 are 4 days in March and 27 in February, so the
  // chart starts on 2 February.
  const year = buildChartDays(days, { from: '2026-01-01', to: '2026-03-04' });
  expect([year.length, year[0]!.date]).toEqual([31, '2026-02-02']);
});

test('columns share the width within their limits, and small amounts stay visible', () => {
  // With gaps of 4, 31 days get a share of 5 and are raised to 26, 5 days get 52 and are cut to
  // 48, and 8 days get 31.5, rounded down to 31.
  expect([columnWidth(31, 280), columnWidth(5, 280), columnWidth(8, 280)]).toEqual([26, 48, 31]);
  expect([barHeight(0, 100), barHeight(1, 1_000_000), barHeight(50, 100)]).toEqual([0, 3, 27]);
});

// The route depends on the source and on the id it needs. A payout without its origin has no link,
// and neither does an entry that has only a category, because originOf doesn't derive the source
// from it.
test.each([
  [{ source: 'STUDENT_PAYMENT', sourceId: 'p' }, 'PaymentDetail'],
  [{ source: 'TEACHER_ADVANCE', origin: { teacherId: 't' } }, 'TeacherPayrollDetail'],
  [{ source: 'STAFF_PAYOUT', origin: { userId: 'u' } }, 'StaffPayrollDetail'],
  [{ source: 'STAFF_PAYOUT' }, undefined],
  [{ category: 'STUDENT_FEE', sourceId: 'p' }, undefined],
])('%j links to %s', (entry, route) =>
  expect((originOf(entry as Parameters<typeof originOf>[0]) || undefined)?.route).toBe(route),
);
