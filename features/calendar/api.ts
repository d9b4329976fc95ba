/*
 * Reads, creates, changes and deletes calendar events through the shared HTTP helpers. Reading
 * turns an empty filter value into undefined, so '' and a missing filter ask for the same thing.
 */
import { post, read, remove, update } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { CalendarEvent, CalendarEventBody, CalendarEventType } from './records';

/**
 * With neither field set, fetchCalendarEvents passes no filter value at all.
 */
export type EventFilter = { sectionId?: string; type?: CalendarEventType };

/** This endpoint isn't paginated. */
export const fetchCalendarEvents = ({ sectionId, type }: EventFilter = {}) =>
  read<CalendarEvent[]>('/calendar-events', { sectionId: sectionId || undefined, type: type || undefined });

export const createCalendarEvent = (body: CalendarEventBody) => post<CalendarEvent>('/calendar-events', body);

export const updateCalendarEvent = (id: string, body: CalendarEventBody) =>
  update<CalendarEvent>(path`/calendar-events/${id}`, body);

export const deleteCalendarEvent = (id: string) => remove(path`/calendar-events/${id}`);
