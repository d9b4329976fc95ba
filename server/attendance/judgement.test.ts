/** @jest-environment node */
import { minuteOfDay } from '../../core/dates';
import { dayStateOf, judgeDay, judgeLesson, policyFor } from './judgement';
import type { PolicyRecord } from './records';

/** "+08:05" is an entry, "-09:00" an exit. */
const readings = (times: string) =>
  times
    .split(' ')
    .filter(Boolean)
    .map((time) => {
      // Readings fall on the last second of their minute, so the +09:00 row shows that 09:00:59
      // still counts as 10 minutes after 08:50.
      const at = new Date(`2026-03-02T${time.slice(1)}:59`);
      const type = time.startsWith('+') ? ('CHECK_IN' as const) : ('CHECK_OUT' as const);
      return { type, at: at.toISOString(), minute: minuteOfDay(at) };
    });

const lesson = { startTime: '08:50', endTime: '09:35' };

// The last reading up to the bell decides first. In "+07:40 -08:30 +09:10" it is an exit, so the
// entry at 09:10 counts and is 20 minutes late. Leaving at 09:00 doesn't undo being present at the
// bell, and an entry at 09:35 is too late because the end is exclusive.
test.each([
  ['+07:40', 'PRESENT', 0],
  ['+08:50', 'PRESENT', 0],
  ['+09:00', 'PRESENT', 0],
  ['+09:01', 'LATE', 11],
  ['+07:40 -08:30', 'ABSENT', 0],
  ['+07:40 -08:30 +09:10', 'LATE', 20],
  ['+07:40 -09:00', 'PRESENT', 0],
  ['+09:35', 'ABSENT', 0],
  ['', 'ABSENT', 0],
])('%j is %s in a lesson from 8:50 with 10 minutes of tolerance', (times, deviceStatus, minutesLate) => {
  expect(judgeLesson(readings(times), lesson, 10)).toEqual({ deviceStatus, minutesLate });
});

/**
 * Readings count from 07:00, 45 minutes before the start, to 12:30 inclusive. An entry after 08:00
 * is late.
 */
const policy: PolicyRecord = {
  id: 'every-day',
  gradeId: 'ninth',
  sectionId: null,
  dayOfWeek: null,
  startTime: '07:45',
  endTime: '12:30',
  lateToleranceMinutes: 15,
  earlyCheckInMinutes: 45,
  isSchoolDay: true,
};

// At 08:00 nobody is absent yet, since now must exceed 07:45 plus 15 minutes. The exit at 12:45
// isn't reported, but the entry at 06:59 is.
test.each([
  ['+07:00', '23:00', 'PRESENT', 0, false],
  ['+08:00 -12:45', '23:00', 'PRESENT', 0, false],
  ['+08:05', '23:00', 'LATE', 0, false],
  ['+06:59', '23:00', 'ABSENT', 1, true],
  ['+06:50 +07:50', '23:00', 'PRESENT', 1, false],
  ['', '08:00', null, 0, false],
  ['', '08:01', 'ABSENT', 0, false],
])('%j by %s is a day of %s', (times, now, deviceStatus, outOfWindowPunches, noneCounts) => {
  const [hour, minute] = now.split(':').map(Number);
  expect(judgeDay(readings(times), policy, hour! * 60 + minute!)).toMatchObject({
    deviceStatus,
    outOfWindowPunches,
    noneCounts,
  });
});

test("a section's policy beats its grade's, a weekday's the one for every day", () => {
  const thursday = { ...policy, id: 'thursday', dayOfWeek: 4 as const };
  const sectionSunday = { ...policy, id: 'section-sunday', sectionId: 'b', dayOfWeek: 0 as const };
  const policies = [policy, thursday, sectionSunday];
  // Section b has only a Sunday policy, so on Monday and Thursday the search falls through to the
  // grade's.
  const found = (id: string, day: 0 | 1 | 4) => policyFor(policies, { gradeId: 'ninth', id }, day)?.id;
  expect([found('b', 0), found('b', 1), found('b', 4), found('a', 0), found('a', 4)]).toEqual([
    'section-sunday',
    'every-day',
    'thursday',
    'every-day',
    'thursday',
  ]);
  // A day off wins over both the holiday and the early hour passed here.
  expect(dayStateOf({ ...policy, isSchoolDay: false }, true, 0)).toBe('NOT_SCHOOL_DAY');
});
