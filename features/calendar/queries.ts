import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';

import { cacheRoots } from '../../core/cacheRoots';
import { type RecordKind, useChange, useCreation, useRemoval } from '../../core/recordWrites';
import { useReadOnReturn } from '../../core/useReadOnReturn';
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
  list: ({ sectionId, type }: EventFilter = {}) => [...m11Keys.all, sectionId || null, type || null],
};

export const useCalendarEvents = (filter: EventFilter = {}, { refetchOnMount = true } = {}) =>
  useQuery({ queryKey: m11Keys.list(filter), queryFn: () => fetchCalendarEvents(filter), refetchOnMount });

/**
 * Reads the events anew when somebody comes back to them, since their tab stays open for days. Nobody has asked for it, so
 * without a line it leaves those on show: a failed read would take the calendar's place.
 */
export function useEventsOnReturn(): void {
  const cache = useQueryClient();
  const readQuietly = useCallback(async () => {
    const queryKey = m11Keys.list();
    if (cache.isFetching({ queryKey })) return;
    const shownSince = () => cache.getQueryState(queryKey)?.dataUpdatedAt;
    const before = shownSince();
    const events = await fetchCalendarEvents().catch(() => undefined);
    // What was saved or read meanwhile is newer.
    if (events && shownSince() === before) cache.setQueryData(queryKey, events);
  }, [cache]);
  useReadOnReturn(readQuietly);
}

const events: RecordKind<CalendarEvent, CalendarEventBody> = {
  lists: m11Keys.all,
  // The teachers' home shows what is to come.
  refreshes: [cacheRoots.teacherFigures],
  create: createCalendarEvent,
  update: updateCalendarEvent,
  remove: deleteCalendarEvent,
  listOf: () => ({ queryKey: m11Keys.list(), queryFn: () => fetchCalendarEvents() }),
  sameBy: ['title', 'type', 'startDate', 'endDate'],
};

export const useCreateCalendarEvent = () => useCreation(events);
export const useUpdateCalendarEvent = () => useChange(events);
export const useDeleteCalendarEvent = () => useRemoval(events);
