import type { YmdDate } from '../core/dates';
import type { CalendarEvent } from '../features/calendar/records';
import { eventCoversYMD } from '../features/calendar/rules';
import type { Institute } from './institute';

/** Events whose title starts with "عطلة" are holidays. */
export const holidaysInCalendar = ({ calendarEvents }: Institute, date: YmdDate): CalendarEvent[] =>
  calendarEvents.all().filter((event) => event.title.startsWith('عطلة') && eventCoversYMD(event, date));

/** Past days keep their holidays when the calendar changes. */
export const holidaysOn = (institute: Institute, date: YmdDate): readonly CalendarEvent[] =>
  institute.closedDays.find(date)?.holidays ?? holidaysInCalendar(institute, date);

/** The title of the first holiday that is for the whole school or for the section. */
export const titleFor = (holidays: readonly CalendarEvent[], ownSectionId?: string | null): string | undefined =>
  holidays.find(({ sectionId }) => sectionId === null || sectionId === ownSectionId)?.title;

/** The title of the holiday on that day, of the whole school or of the section; nothing on other days. */
export const holidayOn = (institute: Institute, date: YmdDate, ownSectionId?: string): string | undefined =>
  titleFor(holidaysOn(institute, date), ownSectionId);
