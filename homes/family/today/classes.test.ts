/*
 * Checks how lessons are marked as over, running or to come at a given minute, and how a rank
 * becomes a percentage.
 */
import type { DayOfWeek } from '../../../core/weekdays';
import { classesOf, rankPercent } from './classes';

const lesson = (startTime: string, endTime: string, dayOfWeek: DayOfWeek = 1) => ({ dayOfWeek, startTime, endTime });

test.each([
  ['07:59', ['next', 'next']],
  ['08:00', ['now', 'next']],
  ['08:45', ['now', 'next']],
  ['08:46', ['done', 'now']],
  ['09:31', ['done', 'done']],
])('at %s the lessons have the states %j', (now, states) => {
  // Out of order, partly with seconds and with one lesson of another day, so sorting and filtering
  // are checked too.
  const timetable = [lesson('08:45', '09:30'), lesson('08:00:00', '08:45:00'), lesson('08:00', '08:45', 2)];
  expect(classesOf(timetable, 1, now).map(({ state }) => state)).toEqual(states);
});

test('the first rank is 100 percent, and a section without students gives 0', () => {
  expect([rankPercent(1, 30), rankPercent(30, 30), rankPercent(1, 0)]).toEqual([100, 100 / 30, 0]);
});
