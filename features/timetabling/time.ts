import { formatTimeRange, type HhmmTime, toHHMM } from '../../core/dates';
import { type DayOfWeek, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import type {
  AvailabilityWindow,
  BreakRule,
  PlanPeriod,
  TimetablePlan,
  TimetableSettings,
  TimetableSettingsRecord,
} from './records';

/** The time of a lesson whose period no longer exists. */
export const UNKNOWN_TIME = '—';

/** The working days and periods of a school or plan. */
export type TimeStructure = { workingDays: DayOfWeek[]; periodsPerDay: number; periods: PlanPeriod[] };

const DAY_MINUTES = 24 * 60;
const DEFAULT_START = 8 * 60;

/** NaN if the text doesn't begin with a time. */
export function timeToMinutes(time: string): number {
  const clock = /^(\d{1,2}):(\d{2})/.exec(time);
  return clock ? Number(clock[1]) * 60 + Number(clock[2]) : NaN;
}

/** Wraps around at midnight. */
export function minutesToTime(minutes: number): HhmmTime {
  const ofDay = ((Math.round(minutes) % DAY_MINUTES) + DAY_MINUTES) % DAY_MINUTES;
  return toHHMM(Math.floor(ofDay / 60), ofDay % 60);
}

/** Starting on Saturday. */
export const workingDaysSorted = ({ workingDays }: Pick<TimeStructure, 'workingDays'>) =>
  DAYS_FROM_SATURDAY.filter((day) => workingDays.includes(day));

/** "ح1" for the first period. */
export const periodLabel = (periodIndex: number) => `ح${periodIndex + 1}`;

export const slotRange = ({ startTime, endTime }: PlanPeriod) => formatTimeRange(startTime, endTime);

/** The length in minutes of the break after a period, or null if there is none. */
export const breakAfter = (breaks: BreakRule[], periodIndex: number): number | null =>
  breaks.find(({ afterPeriod }) => afterPeriod === periodIndex)?.minutes ?? null;

/** Calculates the period times from the settings. */
export function derivePeriods({
  dayStartTime,
  periodDurationMinutes,
  periodsPerDay,
  breaks,
}: Omit<TimetableSettings, 'workingDays' | 'defaultMaxSubjectPerDay'>): PlanPeriod[] {
  let start = timeToMinutes(dayStartTime);
  if (Number.isNaN(start)) start = DEFAULT_START;
  return Array.from({ length: periodsPerDay }, (_, index) => {
    const end = start + periodDurationMinutes;
    const period = { index, startTime: minutesToTime(start), endTime: minutesToTime(end) };
    start = end + (breakAfter(breaks, index) ?? 0);
    return period;
  });
}

export const withPeriods = (settings: TimetableSettings): TimetableSettingsRecord => ({
  ...settings,
  periods: derivePeriods(settings),
  weeklySlots: settings.workingDays.length * settings.periodsPerDay,
});

export const structureOfPlan = ({ workingDays, periods }: TimetablePlan): TimeStructure => ({
  workingDays,
  periodsPerDay: periods.length,
  periods,
});

/** Whether the whole period lies within the window. */
export const windowCoversSlot = ({ fromTime, toTime }: AvailabilityWindow, { startTime, endTime }: PlanPeriod) =>
  timeToMinutes(startTime) >= timeToMinutes(fromTime) && timeToMinutes(endTime) <= timeToMinutes(toTime);

/** Whether a teacher with these windows can teach in the given period. */
export function isAvailableAt(
  windows: AvailabilityWindow[],
  { workingDays, periods }: TimeStructure,
  day: DayOfWeek,
  periodIndex: number,
): boolean {
  const period = periods[periodIndex];
  if (!period || !workingDays.includes(day)) return false;
  return windows.length === 0 || windows.some((window) => window.dayOfWeek === day && windowCoversSlot(window, period));
}

/** Adjacent windows don't overlap. */
export const windowsOverlap = (one: AvailabilityWindow, other: AvailabilityWindow) =>
  one.dayOfWeek === other.dayOfWeek &&
  timeToMinutes(one.fromTime) < timeToMinutes(other.toTime) &&
  timeToMinutes(other.fromTime) < timeToMinutes(one.toTime);

/** The highest number of weekly lessons that a teacher can give within their windows and limits. */
export function countAvailableSlots(
  windows: AvailabilityWindow[],
  structure: TimeStructure,
  maxPeriodsPerDay: number | null,
  maxWorkingDays: number | null,
): number {
  const periodIndexes = Array.from({ length: structure.periodsPerDay }, (_, index) => index);
  return structure.workingDays
    .map((day) => periodIndexes.filter((index) => isAvailableAt(windows, structure, day, index)).length)
    .map((slots) => Math.min(slots, maxPeriodsPerDay ?? Infinity))
    .sort((a, b) => b - a)
    .slice(0, maxWorkingDays ?? undefined)
    .reduce((sum, slots) => sum + slots, 0);
}

/** All times at which a period begins or ends. */
export const slotBoundaryTimes = ({ periods }: Pick<TimeStructure, 'periods'>): HhmmTime[] =>
  [...new Set(periods.flatMap(({ startTime, endTime }) => [startTime, endTime]))].sort(
    (a, b) => timeToMinutes(a) - timeToMinutes(b),
  );
