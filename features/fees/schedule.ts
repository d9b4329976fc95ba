import { toYMD, type YmdDate } from '../../core/dates';
import { toCents } from '../../core/money';

export type ScheduledInstallment = { sequence: number; amount: number; dueDate: YmdDate };

type Plan = { installmentsCount: number; firstDueDate: string; intervalMonths: number };

/**
 * The instalments that a plan is split into. The server makes them by this same function, so what an accountant is shown
 * beforehand is what the student gets: the last one takes what the rounding has left, and a day past the end of its month
 * runs over into the next.
 */
export function previewSchedule(total: number, plan: Plan): ScheduledInstallment[] {
  const { installmentsCount: count, firstDueDate, intervalMonths } = plan;
  const [year, month, day] = firstDueDate.slice(0, 10).split('-').map(Number) as [number, number, number];
  const isReadable = Number.isFinite(total) && !Number.isNaN(Date.UTC(year, month - 1 + intervalMonths, day));
  if (!isReadable || !(count >= 1)) return [];

  const part = toCents(total / count);
  let shared = 0;
  return Array.from({ length: count }, (_, index) => {
    const amount = index === count - 1 ? toCents(total - shared) : part;
    shared += part;
    // Counted from the first day, never from the one before, so that what ran over once doesn't pile up.
    const due = new Date(Date.UTC(year, month - 1 + index * intervalMonths, day));
    return { sequence: index + 1, amount, dueDate: toYMD(due.getUTCFullYear(), due.getUTCMonth(), due.getUTCDate()) };
  });
}
