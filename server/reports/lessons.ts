/*
 * Picks out today's lessons by the institute's clock and tells whether a given lesson is running
 * at this moment.
 */
import { hhmmOf } from '../../core/dates';
import type { LessonRecord } from '../academic/records';
import { scheduledOn, schoolFor } from '../attendance/heldLessons';
import type { Institute } from '../institute';

/** Today's lessons of the sections that have school, earliest first. */
export function lessonsToday(institute: Institute): LessonRecord[] {
  const today = institute.clock.today();
  return scheduledOn(institute, today)
    .filter(schoolFor(institute, today))
    .sort((a, b) => a.startTime.localeCompare(b.startTime));
}

export function isUnderWay({ clock }: Institute, { startTime, endTime }: LessonRecord): boolean {
  const now = hhmmOf(clock.now());
  // The end is exclusive, so of two lessons that meet at 10:00 just the later one is under way
  // then.
  return startTime <= now && now < endTime;
}
