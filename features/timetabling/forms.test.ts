/*
 * Checks the pure helpers behind the timetabling forms: window validation, the order and search of
 * teachers, digit parsing and the placing of breaks. The tests pass plain values in and compare
 * the results, so they need no setup and don't depend on each other.
 */
import { statusOf, teachersToShow, validateWindows } from './availability';
import { typedDigits } from './parts/typedDigits';
import type { TeacherAvailability } from './records';
import { settingsError, withNewBreak } from './settingsForm';

const window = (fromTime: string, toTime: string, dayOfWeek: 0 | 1 = 0) => ({ dayOfWeek, fromTime, toTime });
const ORDER = 'وقت البداية يجب أن يسبق وقت النهاية.';
const OVERLAP = 'هذه النافذة تتداخل مع نافذة أخرى في نفس اليوم.';

// Results are listed per window. Windows that only touch at 09:30 don't overlap, an overlap is
// reported on both windows, and equal times on different days don't conflict.
test.each([
  [[window('08:45', '08:45')], [ORDER]],
  [
    [window('08:00', '09:30'), window('09:30', '11:00')],
    [undefined, undefined],
  ],
  [
    [window('08:00', '10:15'), window('09:30', '11:00')],
    [OVERLAP, OVERLAP],
  ],
  [
    [window('08:00', '10:15'), window('08:00', '10:15', 1)],
    [undefined, undefined],
  ],
])('windows %j have the errors %j', (windows, faults) => expect(validateWindows(windows)).toEqual(faults));

const teacher = (teacherName: string, assignedLoad: number, windows = 0): TeacherAvailability => ({
  teacherId: teacherName,
  teacherName,
  windows: Array(windows).fill(window('08:00', '14:00')),
  maxPeriodsPerDay: 4,
  maxWorkingDays: null,
  assignedLoad,
  availableSlots: 20,
});

test('overloaded teachers come first, also in search results', () => {
  const teachers = [teacher('سامر', 20), teacher('باسل', 3), teacher('رنا', 20, 1), teacher('هدى', 21)];
  // A load of 20 in 20 slots isn't an overload yet, but 21 is. One window makes رنا constrained.
  expect(teachers.map(statusOf)).toEqual(['free', 'free', 'constrained', 'overloaded']);
  const shown = (...filter: [string, boolean]) =>
    teachersToShow(teachers, ...filter).map(({ teacherName }) => teacherName);
  expect(shown('  ', false)).toEqual(['هدى', 'رنا', 'باسل', 'سامر']);
  expect(shown('ر', true)).toEqual(['رنا']);
  // A search ending in ي also finds a name ending in ى.
  expect(shown('هدي', false)).toEqual(['هدى']);
});

test('numbers can be typed in any digits', () => {
  expect(['٤٥', '4a5', '007', '', 'x'].map(typedDigits)).toEqual([45, 45, 7, 0, 0]);
});

const settings = {
  workingDays: [0 as const],
  dayStartTime: '08:00',
  periodDurationMinutes: 45,
  periodsPerDay: 4,
  defaultMaxSubjectPerDay: 1,
  breaks: [0, 1].map((afterPeriod) => ({ afterPeriod, minutes: 5 })),
};

test('a new break takes the first free position, and never follows the last period', () => {
  // Positions count from zero. Since 0 and 1 are taken, the new break gets 2, the last one allowed
  // with four periods.
  const full = withNewBreak(settings.breaks, 4);
  expect(full.at(-1)).toEqual({ afterPeriod: 2, minutes: 15 });
  // With no position left, the very same array comes back, which toBe checks by identity.
  expect(withNewBreak(full, 4)).toBe(full);
  expect(settingsError({ ...settings, breaks: full })).toBeUndefined();
  // In a day of three periods, position 2 is the last period. The message counts from one, so it
  // says 3.
  expect(settingsError({ ...settings, breaks: full, periodsPerDay: 3 })).toBe(
    'استراحة بعد الحصة 3 غير ممكنة: عدد الحصص في اليوم 3.',
  );
});
