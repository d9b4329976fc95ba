/*
 * Registers the calendar as a feature. Deleting a section deletes its events too, while events
 * without a section stay.
 */
import type { Feature } from '../institute';
import { calendarRecords } from './records';
import { calendarRoutes } from './routes';
import { samples } from './sample';

/** The school's events. */
export const calendar: Feature = {
  records: calendarRecords,
  routes: calendarRoutes,
  samples,
  removes: {
    section: ({ calendarEvents }, { id }) => void calendarEvents.removeWhere(({ sectionId }) => sectionId === id),
  },
};
