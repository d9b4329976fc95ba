import { type HhmmTime, minutesOf } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import type { AttendanceStatus, DayState } from '../../features/attendance/records';
import type { PolicyRecord, PunchRecord } from './records';

/**
 * Pure functions that derive attendance from gate readings and school hours. The readings are those of one person on
 * one day, earliest first. Times are in whole minutes, so that nobody is late by seconds.
 */

export type Reading = Pick<PunchRecord, 'type' | 'at' | 'minute'>;

/** Values of `now` for past and future days. */
export const DAY_OVER = Infinity;
export const DAY_AHEAD = -Infinity;

type Hours = { startTime: HhmmTime; endTime: HhmmTime };

const isEntry = ({ type }: Reading) => type === 'CHECK_IN';

function entryVerdict(entry: number, startTime: HhmmTime, tolerance: number) {
  const minutes = entry - minutesOf(startTime);
  return minutes > tolerance
    ? { deviceStatus: 'LATE' as const, minutesLate: minutes }
    : { deviceStatus: 'PRESENT' as const, minutesLate: 0 };
}

export type LessonVerdict = { deviceStatus: AttendanceStatus; minutesLate: number };

// Shared objects, because most of a year's verdicts are one of these two.
const THERE: LessonVerdict = { deviceStatus: 'PRESENT', minutesLate: 0 };
const MISSING: LessonVerdict = { deviceStatus: 'ABSENT', minutesLate: 0 };

/** A student inside at the bell is present, one who comes during the lesson is late or just in time. */
export function judgeLesson(
  readings: readonly Reading[],
  { startTime, endTime }: Hours,
  tolerance: number,
): LessonVerdict {
  const [start, end] = [minutesOf(startTime), minutesOf(endTime)];
  const beforeBell = readings.findLast(({ minute }) => minute <= start);
  if (beforeBell && isEntry(beforeBell)) return THERE;
  const entry = readings.find((reading) => isEntry(reading) && reading.minute > start && reading.minute < end);
  return entry ? entryVerdict(entry.minute, startTime, tolerance) : MISSING;
}

/** A section's policy takes precedence over its grade's, and one for a weekday over one for every day. */
export function policyFor(
  policies: readonly PolicyRecord[],
  { gradeId, id }: { gradeId: string; id: string },
  weekday: DayOfWeek,
): PolicyRecord | undefined {
  const ofScope = (sectionId: string | null) => {
    const own = policies.filter((policy) => policy.gradeId === gradeId && policy.sectionId === sectionId);
    return own.find(({ dayOfWeek }) => dayOfWeek === weekday) ?? own.find(({ dayOfWeek }) => dayOfWeek === null);
  };
  return ofScope(id) ?? ofScope(null);
}

export function dayStateOf(policy: PolicyRecord | undefined, isHoliday: boolean, now: number): DayState | null {
  if (!policy) return 'NO_POLICY';
  if (!policy.isSchoolDay) return 'NOT_SCHOOL_DAY';
  if (isHoliday) return 'HOLIDAY';
  return now < minutesOf(policy.startTime) ? 'NOT_STARTED' : null;
}

export type DayVerdict = {
  /** Null if there is no evidence yet. */
  deviceStatus: AttendanceStatus | null;
  minutesLate: number;
  outOfWindowPunches: number;
  /** There are readings, all of them outside the hours. */
  noneCounts: boolean;
};

export const noVerdict: DayVerdict = {
  deviceStatus: null,
  minutesLate: 0,
  outOfWindowPunches: 0,
  noneCounts: false,
};

/** A student's day at the gate. */
export function judgeDay(readings: readonly Reading[], policy: PolicyRecord, now: number): DayVerdict {
  const { startTime, endTime, lateToleranceMinutes, earlyCheckInMinutes } = policy;
  const [start, end] = [minutesOf(startTime), minutesOf(endTime)];
  const counted = readings.filter(({ minute }) => minute >= start - earlyCheckInMinutes && minute <= end);
  // People who leave after the bell are normal, and not reported.
  const outside = readings.filter(
    (reading) => !counted.includes(reading) && (isEntry(reading) || reading.minute <= end),
  );
  const entry = counted.find(isEntry);
  const isAbsent = now > start + lateToleranceMinutes;
  return {
    outOfWindowPunches: outside.length,
    noneCounts: outside.length > 0 && counted.length === 0,
    ...(entry
      ? entryVerdict(entry.minute, startTime, lateToleranceMinutes)
      : { deviceStatus: isAbsent ? 'ABSENT' : null, minutesLate: 0 }),
  };
}

export type StaffVerdict = {
  expectedStartTime: HhmmTime;
  expectedEndTime: HhmmTime;
  firstInAt: string | null;
  lastOutAt: string | null;
  minutesLate: number;
  deviceStatus: AttendanceStatus | null;
};

/** From the first lesson's start to the last one's end. */
export function hoursOf(lessons: readonly Hours[]): Hours | null {
  if (lessons.length === 0) return null;
  return {
    startTime: lessons.map(({ startTime }) => startTime).sort()[0]!,
    endTime: lessons
      .map(({ endTime }) => endTime)
      .sort()
      .at(-1)!,
  };
}

/** Compares a teacher's readings with the expected hours. */
export function judgeStaffDay(
  readings: readonly Reading[],
  { startTime, endTime }: Hours,
  { tolerance, now, canBeMissed }: { tolerance: number; now: number; canBeMissed: boolean },
): StaffVerdict {
  const entry = readings.find(isEntry);
  const isAbsent = canBeMissed && now > minutesOf(startTime) + tolerance;
  return {
    expectedStartTime: startTime,
    expectedEndTime: endTime,
    firstInAt: entry?.at ?? null,
    lastOutAt: readings.findLast((reading) => !isEntry(reading))?.at ?? null,
    ...(entry
      ? entryVerdict(entry.minute, startTime, tolerance)
      : { deviceStatus: isAbsent ? 'ABSENT' : null, minutesLate: 0 }),
  };
}
