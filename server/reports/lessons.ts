import { hhmmOf } from '../../core/dates';
import type { LessonRecord } from '../academic/records';
import type { Institute } from '../institute';
import { currentSections } from './sections';

/** In the active year's sections, the earliest first. */
export const lessonsToday = (institute: Institute): LessonRecord[] =>
  currentSections(institute)
    .flatMap(({ id }) => institute.lessons.where('sectionId', id))
    .filter(({ dayOfWeek }) => dayOfWeek === institute.clock.now().getDay())
    .sort((a, b) => a.startTime.localeCompare(b.startTime));

export function isUnderWay({ clock }: Institute, { startTime, endTime }: LessonRecord): boolean {
  const now = hhmmOf(clock.now());
  return startTime <= now && now < endTime;
}
