/*
 * Checks the order of instalments, the choice of the next one to collect and the figures of a
 * plan.
 */
import { nextToCollect, unpaidFirst, planFigures } from './installments';
import type { Installment, InstallmentStatus } from './records';

const installment = (sequence: number, status: InstallmentStatus, paidAmount = 0): Installment => ({
  id: `installment-${sequence}`,
  sequence,
  status,
  amount: '100.00',
  paidAmount,
  dueDate: '2026-03-01',
  studentFeePlan: { feePlan: { name: 'رسوم' } },
});

// Each case holds the instalments, the expected order of their sequence numbers and the one to
// collect next. In the second case instalment 1 is PARTIAL but fully paid, so it keeps its place
// in front, yet 2 is collected next because 0.01 remains.
test.each<[Installment[], number[], number | undefined]>([
  [
    [
      installment(1, 'PAID', 100),
      installment(2, 'PENDING'),
      installment(3, 'CANCELLED'),
      installment(4, 'PARTIAL', 50),
    ],
    [2, 4, 1, 3],
    2,
  ],
  [[installment(1, 'PARTIAL', 100), installment(2, 'PARTIAL', 99.99)], [1, 2], 2],
  [[installment(1, 'PAID', 100), installment(2, 'CANCELLED')], [1, 2], undefined],
])(
  'unpaid instalments come first, and the first one with a remaining amount is collected next',
  (given, order, next) => {
    const ordered = unpaidFirst(given);
    expect(ordered.map(({ sequence }) => sequence)).toEqual(order);
    expect(nextToCollect(ordered)?.sequence).toBe(next);
  },
);

// A custom total of 0 counts as none, like null, so 100 + 100 = 200 applies.
test.each([
  [null, 200],
  ['150.00', 150],
  [0, 200],
])('with a custom total of %p a plan costs %i', (overrideTotalAmount, total) => {
  // Strings and numbers are mixed on purpose, since adding unconverted strings would join them.
  const installments = [
    { amount: '100.00', paidAmount: '30.00' },
    { amount: 100, paidAmount: 0 },
  ];
  const plan = { id: 'a', feePlanId: 'b', feePlan: { name: 'رسوم' }, remindersEnabled: true };
  expect(planFigures({ ...plan, overrideTotalAmount, installments })).toEqual({ total, paid: 30 });
});
