/*
 * Checks the order and the sums of byDay.
 */
import { byDay } from './sessions';

test('sessions are grouped by day in the order of the list', () => {
  // The cast allows sessions with just the two fields the test needs.
  const session = (date: string, amount: number) => ({ date, amount }) as Parameters<typeof byDay>[0][number];
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004, which toEqual would reject.
  const days = byDay([session('2026-03-02', 0.1), session('2026-03-01', 5), session('2026-03-02', 0.2)]);
  expect(days.map(({ date, amount }) => [date, amount])).toEqual([
    ['2026-03-02', 0.3],
    ['2026-03-01', 5],
  ]);
});
