import { type YmdDate, toYMD } from '../../core/dates';
import type { MoneyAmount } from './records';

export type ScheduledInstallment = { sequence: number; amount: number; dueDate: YmdDate };

type Plan = { installmentsCount: number; firstDueDate: string; intervalMonths: number };

/** Missing or unreadable is 0. */
export function money(amount: MoneyAmount | null | undefined): number {
  const figure = Number(amount ?? 0);
  return Number.isFinite(figure) ? figure : 0;
}

export const toCents = (amount: number) => Math.round(amount * 100) / 100;

export const remainingOf = (due: MoneyAmount | null | undefined, paid: MoneyAmount | null | undefined) =>
  Math.max(0, toCents(money(due) - money(paid)));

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
