/*
 * Gives the institute its collection of events, along with the message for one that doesn't exist.
 */
import type { CalendarEvent } from '../../features/calendar/records';
import { Collection } from '../collection';

export const calendarRecords = () => ({
  calendarEvents: new Collection<CalendarEvent>('event', 'الحدث غير موجود'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof calendarRecords> {}
}
