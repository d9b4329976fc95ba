/*
 * Reads the calendar events and describes to the shared write hooks how events are created,
 * changed and deleted. List keys and write description share the root `m11Keys.all`, which is a
 * prefix of every filtered list's key.
 */
import { useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/writes/cacheRoots';
import { type RecordKind, useChange, useCreation, useCurrent, useRemoval } from '../../core/writes/recordWrites';
import {
  createCalendarEvent,
  deleteCalendarEvent,
  type EventFilter,
  fetchCalendarEvents,
  updateCalendarEvent,
} from './api';
import type { CalendarEvent, CalendarEventBody } from './records';

export const m11Keys = {
  all: [...cacheRoots.calendar, 'calendar-events'],
  // A missing filter value becomes null, so `list()` and `list({ sectionId: undefined })` both end
  // in `null, null` and share one cache entry.
  list: ({ sectionId, type }: EventFilter = {}) => [...m11Keys.all, sectionId || null, type || null],
};

/**
 * With `refetchOnMount` false, mounting uses cached events even if they are stale, but still
 * fetches if there are none.
 */
export const useCalendarEvents = (filter: EventFilter = {}, { refetchOnMount = true } = {}) =>
  useQuery({ queryKey: m11Keys.list(filter), queryFn: () => fetchCalendarEvents(filter), refetchOnMount });

const events: RecordKind<CalendarEvent, CalendarEventBody> = {
  lists: m11Keys.all,
  // The teacher's home shows upcoming events.
  refreshes: [cacheRoots.teacherFigures],
  create: createCalendarEvent,
  update: updateCalendarEvent,
  remove: deleteCalendarEvent,
  listOf: () => ({ queryKey: m11Keys.list(), queryFn: () => fetchCalendarEvents() }),
};

export const useCurrentCalendarEvent = (opened?: CalendarEvent) =>
  useCurrent(m11Keys.all, opened, () => fetchCalendarEvents());
export const useCreateCalendarEvent = () => useCreation(events);
export const useUpdateCalendarEvent = () => useChange(events);
export const useDeleteCalendarEvent = () => useRemoval(events);
