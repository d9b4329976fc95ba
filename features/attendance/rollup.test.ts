/*
 * Builds small day records and checks the totals per teacher and the whole-number rate taken from
 * them.
 */
import type { AttendanceStatus, StaffAttendanceDay } from './records';
import { ratePercent, rollupByTeacher } from './rollup';

/**
 * The cast allows a record with just the fields that the rollup reads.
 */
const day = (teacherId: string, finalStatus: AttendanceStatus | null, fields: Partial<StaffAttendanceDay> = {}) =>
  ({ teacherId, teacher: { fullName: 'ياسر' }, finalStatus, hasConflict: false, ...fields }) as StaffAttendanceDay;

test('days are added up by teacher, also for one who is not in the list of teachers', () => {
  const rollups = rollupByTeacher(
    [
      { id: 'b', fullName: 'باسل' },
      { id: 'a', fullName: 'أيمن' },
    ],
    [day('b', 'LATE', { minutesLate: 7 }), day('b', null), day('gone', 'EXCUSED', { hasConflict: true })],
  );
  expect(
    rollups.map(({ teacherId, days, conflicts, totalMinutesLate }) => [teacherId, days, conflicts, totalMinutesLate]),
  ).toEqual([
    ['a', 0, 0, 0],
    ['b', 2, 0, 7],
    ['gone', 1, 1, 0],
  ]);
  // A late day counts as attended and a day without a status stays out of the rate, so the second
  // teacher gets 1 of 1. Zero days, or excused days alone, give null.
  expect(rollups.map(ratePercent)).toEqual([null, 100, null]);
});

// 23 / 40 * 100 lands just under 57.5 in floating point and rounds down, while 1 / 8 * 100 is
// exactly 12.5 and rounds up. Multiplying before dividing would turn the 57 into 58.
test.each([
  [23, 40, 57],
  [1, 8, 13],
])('%i of %i days are %i percent', (present, all, percent) => {
  const days = Array.from({ length: all }, (_, index) => day('a', index < present ? 'PRESENT' : 'ABSENT'));
  expect(ratePercent(rollupByTeacher([], days)[0]!)).toBe(percent);
});
