import { todayYMD } from '../../core/dates';
import type { CashRange } from '../../core/money';
import type { CashDay } from './records';
import { eachDay } from './rules';

const MOST_DAYS = 31;

/**
 * The last days of the range for the chart. Days without entries count as zero, except when the range has no start:
 * then only days with entries are included.
 */
export function buildChartDays(days: readonly CashDay[], { from, to = todayYMD() }: CashRange): CashDay[] {
  const byDate = new Map(days.map((day) => [day.date, day]));
  const dates = from ? eachDay(from, to) : [...byDate.keys()].sort();
  return dates.slice(-MOST_DAYS).map((date) => byDate.get(date) ?? { date, in: 0, out: 0, net: 0, count: 0 });
}
