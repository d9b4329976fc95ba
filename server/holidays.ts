import type { YmdDate } from '../core/dates';
import { eventCoversYMD } from '../features/calendar/rules';
import type { Institute } from './institute';

/**
 * The title of the holiday on that day, of the whole school or of the section; nothing on other days. A holiday is an
 * event whose title begins with the word for it.
 */
export const holidayOn = (institute: Institute, date: YmdDate, ownSectionId?: string): string | undefined =>
  institute.calendarEvents
    .all()
    .find(
      (event) =>
        event.title.startsWith('عطلة') &&
        (event.sectionId === null || event.sectionId === ownSectionId) &&
        eventCoversYMD(event, date),
    )?.title;
