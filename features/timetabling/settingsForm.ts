import type { DayOfWeek } from '../../core/weekdays';
import type { BreakRule, TimetableSettings, TimetableSettingsRecord } from './records';
import { periodLabel } from './time';

/** Removes the fields that are computed from the others. */
export function settingsToEdit({ periods, weeklySlots, ...settings }: TimetableSettingsRecord): TimetableSettings {
  return settings;
}

export const toggledDay = (days: DayOfWeek[], day: DayOfWeek) =>
  days.includes(day) ? days.filter((other) => other !== day) : [...days, day].sort((a, b) => a - b);

/** The periods after which a break is possible. */
export const breakPositions = (periodsPerDay: number) =>
  Array.from({ length: Math.max(0, periodsPerDay - 1) }, (_, value) => ({ value, label: `بعد ${periodLabel(value)}` }));

/** Adds a break after the first period that doesn't have one yet. */
export function withNewBreak(breaks: BreakRule[], periodsPerDay: number): BreakRule[] {
  const free = breakPositions(periodsPerDay).find(({ value }) =>
    breaks.every(({ afterPeriod }) => afterPeriod !== value),
  );
  return free ? [...breaks, { afterPeriod: free.value, minutes: 15 }] : breaks;
}

/** The first error that the app can detect before sending the settings. */
export function settingsError(settings: TimetableSettings): string | undefined {
  const { workingDays, periodsPerDay, periodDurationMinutes, breaks } = settings;
  if (workingDays.length === 0) return 'حدّد يوم دوام واحداً على الأقل.';
  if (periodsPerDay < 1) return 'عدد الحصص اليومية يجب أن يكون 1 على الأقل.';
  if (periodDurationMinutes < 5) return 'مدة الحصة يجب أن تكون 5 دقائق على الأقل.';
  const late = breaks.find(({ afterPeriod }) => afterPeriod >= periodsPerDay - 1);
  if (late) return `استراحة بعد الحصة ${late.afterPeriod + 1} غير ممكنة: عدد الحصص في اليوم ${periodsPerDay}.`;
  const isDouble = new Set(breaks.map(({ afterPeriod }) => afterPeriod)).size < breaks.length;
  return isDouble ? 'لا يمكن تعريف أكثر من استراحة بعد الحصة نفسها.' : undefined;
}
