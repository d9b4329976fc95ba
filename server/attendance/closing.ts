import { stepDays, type YmdDate, ymdOf } from '../../core/dates';
import { holidaysInCalendar } from '../holidays';
import type { Institute } from '../institute';
import { holdLessons } from './heldLessons';
import { judgeLessons } from './lessons';
import { judgePupils } from './pupilDays';
import { judgeStaff } from './staffDays';

/**
 * Writes down the lessons and days that have ended since this ran last, as they were. It runs before anybody reads or
 * changes anything, so that it doesn't matter who asked when.
 */
export function closeWhatEnded(institute: Institute): void {
  const { clock, written } = institute;
  const [now, today] = [clock.now(), clock.today()];
  const since = (written.until ??= now);
  // The clock of a test can go back.
  if (now <= since) return;
  for (let date = ymdOf(since); date <= today; date = stepDays(date, 1)) {
    holdLessons(institute, date, since, now);
    if (date < today) {
      keepHours(institute, date);
      keepDay(institute, date);
    }
  }
  written.until = now;
}

/** Keeps what is known of a day: once it has ended, or once its school year has. */
export function keepDay(institute: Institute, date: YmdDate): void {
  judgePupils(institute, date, { keeps: true });
  judgeLessons(institute, date);
  judgeStaff(institute, date, { keeps: true });
}

/** Holidays and hours as they are now: for a day that ends, or one that is derived again after they were corrected. */
export function keepHours(institute: Institute, date: YmdDate): void {
  const { closedDays, policies } = institute;
  const hours = { holidays: holidaysInCalendar(institute, date), policies: policies.all() };
  if (closedDays.find(date)) closedDays.change(date, hours);
  else closedDays.add({ id: date, ...hours });
}
