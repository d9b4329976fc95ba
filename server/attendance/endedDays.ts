import { stepDays, type YmdDate, ymdOf } from '../../core/dates';
import { holidaysInCalendar } from '../holidays';
import type { Institute } from '../institute';
import { saveEndedLessons } from './heldLessons';
import { judgeLessons } from './lessons';
import { judgePupils } from './pupilDays';
import { judgeStaff } from './staffDays';

/**
 * Saves snapshots of the lessons and days that have ended since the last call. Runs before each request, so that later
 * changes to timetable, policies or holidays don't alter the past.
 */
export function saveEndedDays(institute: Institute): void {
  const { clock, written } = institute;
  const [now, today] = [clock.now(), clock.today()];
  const since = (written.until ??= now);
  // Tests can set the clock back.
  if (now <= since) return;
  for (let date = ymdOf(since); date <= today; date = stepDays(date, 1)) {
    saveEndedLessons(institute, date, since, now);
    if (date < today) {
      saveHours(institute, date);
      saveDay(institute, date);
    }
  }
  written.until = now;
}

/** Saves the attendance of a day that has ended, or whose school year has. */
export function saveDay(institute: Institute, date: YmdDate): void {
  judgePupils(institute, date, { saves: true });
  judgeLessons(institute, date);
  judgeStaff(institute, date, { saves: true });
}

/** Saves the current holidays and policies with a day, when it ends or is derived again after a correction. */
export function saveHours(institute: Institute, date: YmdDate): void {
  const { closedDays, policies } = institute;
  const hours = { holidays: holidaysInCalendar(institute, date), policies: policies.all() };
  if (closedDays.find(date)) closedDays.change(date, hours);
  else closedDays.add({ id: date, ...hours });
}
