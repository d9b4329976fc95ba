/*
 * Prepares teachers' availability for display and editing. A teacher's status is worked out from
 * the load and the windows, and then drives both the filter and the order of the list. For the
 * editor, the other functions pick out the editable fields, check the windows against each other
 * and propose a new window or the options for a limit.
 */
import { compareNames } from '../../core/text/arabic';
import { createSearchMatcher } from '../../core/text/search';
import { isOverloaded } from './readiness';
import type { AvailabilityBody, AvailabilityWindow, TeacherAvailability, TimetableSettingsRecord } from './records';
import { windowsOverlap, workingDaysSorted } from './time';

/** In sort order. Overloaded teachers come first, because they make a timetable impossible. */
const STATUSES = ['overloaded', 'constrained', 'free'] as const;

export type TeacherStatus = (typeof STATUSES)[number];

export function statusOf(teacher: TeacherAvailability): TeacherStatus {
  // Overload is tested first, so an overloaded teacher who also has windows counts as overloaded.
  if (isOverloaded(teacher)) return 'overloaded';
  return teacher.windows.length > 0 ? 'constrained' : 'free';
}

export function teachersToShow(teachers: TeacherAvailability[], search: string, constrainedOnly: boolean) {
  const isFound = createSearchMatcher(search);
  const placeOf = (teacher: TeacherAvailability) => STATUSES.indexOf(statusOf(teacher));
  // The filters produce a new array, so sorting doesn't reorder the caller's list. Within a
  // status, names decide.
  return teachers
    .filter(({ teacherName }) => isFound(teacherName))
    .filter((teacher) => !constrainedOnly || statusOf(teacher) !== 'free')
    .sort((a, b) => placeOf(a) - placeOf(b) || compareNames(a.teacherName, b.teacherName));
}

export const availabilityToEdit = ({
  windows,
  maxPeriodsPerDay,
  maxWorkingDays,
}: TeacherAvailability): AvailabilityBody => ({ windows, maxPeriodsPerDay, maxWorkingDays });

/** The error message of each window, or undefined if it is valid. */
export const validateWindows = (windows: AvailabilityWindow[]): (string | undefined)[] =>
  windows.map((window, index) => {
    if (window.fromTime >= window.toTime) return 'وقت البداية يجب أن يسبق وقت النهاية.';
    // The index keeps a window from being compared with itself, while two identical windows still
    // clash. Both windows of an overlapping pair get the message.
    const overlaps = windows.some((other, otherIndex) => otherIndex !== index && windowsOverlap(window, other));
    return overlaps ? 'هذه النافذة تتداخل مع نافذة أخرى في نفس اليوم.' : undefined;
  });

/** A window that covers the first working day from the first period to the last. */
export function fullDayWindow(settings: TimetableSettingsRecord): AvailabilityWindow {
  const { periods, periodsPerDay, dayStartTime } = settings;
  const first = periods[0];
  // With six periods a day, the end comes from periods[5], or from the first period if that is
  // absent. Without any periods both ends equal dayStartTime, which validateWindows reports as an
  // error.
  return {
    dayOfWeek: workingDaysSorted(settings)[0] ?? 0,
    fromTime: first?.startTime ?? dayStartTime,
    toTime: (periods[periodsPerDay - 1] ?? first)?.endTime ?? dayStartTime,
  };
}

/** 0 means no limit. */
export const limitOptions = (most: number) => [
  { value: 0, label: 'بلا حد' },
  ...Array.from({ length: most }, (_, index) => ({ value: index + 1, label: String(index + 1) })),
];
