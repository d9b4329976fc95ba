import { toYMD, type YmdDate } from '../../core/dates';
import { toHundredths } from '../../core/rounding';

export type ScheduledInstallment = { sequence: number; amount: number; dueDate: YmdDate };

type Plan = { installmentsCount: number; firstDueDate: string; intervalMonths: number };

/**
 * The instalments of a plan. The server uses the same function, so the preview is exactly what the student gets. The
 * last instalment absorbs the rounding difference, and a day that the month doesn't have overflows into the next month.
 */
export function previewSchedule(total: number, plan: Plan): ScheduledInstallment[] {
  const { installmentsCount: count, firstDueDate, intervalMonths } = plan;
  const [year, month, day] = firstDueDate.slice(0, 10).split('-').map(Number) as [number, number, number];
  const isReadable = Number.isFinite(total) && !Number.isNaN(Date.UTC(year, month - 1 + intervalMonths, day));
  if (!isReadable || !(count >= 1)) return [];

  const part = toHundredths(total / count);
  let shared = 0;
  return Array.from({ length: count }, (_, index) => {
    const amount = index === count - 1 ? toHundredths(total - shared) : part;
    shared += part;
    // Counted from the first due date, not from the previous one, so that an overflow doesn't shift all later dates.
    const due = new Date(Date.UTC(year, month - 1 + index * intervalMonths, day));
    return { sequence: index + 1, amount, dueDate: toYMD(due.getUTCFullYear(), due.getUTCMonth(), due.getUTCDate()) };
  });
}
