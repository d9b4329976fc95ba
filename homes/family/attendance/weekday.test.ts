/*
 * Checks the date arithmetic and the matching of records with lessons that the weekday view relies
 * on.
 */
import type { ClassScheduleEntry } from '../../../features/academic/records';
import type { AttendanceEntry } from '../../../features/students/records';
import { dateForWeekdayThisWeek, weekdayDetail } from './weekday';

// Gives the real clock back, so the frozen time of one case does not reach the next.
afterEach(() => jest.useRealTimers());

// Without a zone these times are read as local time. The last case goes back six days from a
// Saturday and crosses into the old year.
test.each([
  ['a Wednesday', '2026-01-07T09:00', 6, '2026-01-10'],
  ['a Wednesday', '2026-01-07T09:00', 0, '2026-01-04'],
  ['a Sunday', '2026-01-04T00:01', 0, '2026-01-04'],
  ['a Saturday', '2026-01-03T23:59', 0, '2025-12-28'],
] as const)('on %s, %s, weekday %d is %s', (_, now, day, date) => {
  jest.useFakeTimers({ now: new Date(now) });
  // Called without today, so the default argument reads the frozen clock.
  expect(dateForWeekdayThisWeek(day)).toBe(date);
});

test('both lessons of a subject show its latest record, and a record without a subject applies to the whole day', () => {
  const lesson = (id: string, startTime: string) =>
    ({ id, dayOfWeek: 1, startTime, endTime: '12:00', subject: { id, name: id } }) as ClassScheduleEntry;
  const entry = (status: AttendanceEntry['status'], subject?: string, date = '2026-01-05'): AttendanceEntry => ({
    date: `${date}T00:00:00.000Z`,
    status,
    subject: subject ? { id: subject, name: subject } : null,
  });
  const timetable = [lesson('math', '10:00'), lesson('art', '09:00'), lesson('math', '08:00')];
  // Of the two math records the second one, LATE, has to win. The art record is a week older, so
  // the art lesson stays without a status.
  const recorded = [
    entry('PRESENT', 'math'),
    entry('LATE', 'math'),
    entry('EXCUSED'),
    entry('ABSENT', 'art', '2025-12-29'),
  ];
  const { slots, dayStatus } = weekdayDetail(timetable, recorded, '2026-01-05', 1);
  expect(slots.map(({ lesson: { id }, status }) => [id, status])).toEqual([
    ['math', 'LATE'],
    ['art', undefined],
    ['math', 'LATE'],
  ]);
  expect(dayStatus).toBe('EXCUSED');
});
