/*
 * Holds the calendar's filter state and derives the visible events from it in steps: first the
 * section scope, then type and search text, and from that result the agenda, the events of the
 * chosen month and those of the chosen day. Each step is memoised on the one before, so picking
 * another day doesn't group the agenda again.
 */
import { useCallback, useMemo, useState } from 'react';

import { monthOf, todayYMD } from '../../../core/dates';
import { createSearchMatcher } from '../../../core/text/search';
import { useSuggested } from '../../../core/useSuggested';
import { useToday } from '../../../core/useToday';
import type { CalendarEvent, CalendarEventType } from '../records';
import { eventCoversYMD, groupAgenda, touchesMonth } from '../rules';
import { inScope, useCalendarScope } from '../scope';

/**
 * The calendar's filters and the events that match them. Kept by the screen, so that they survive a failed refresh,
 * during which the calendar is replaced by the error.
 */
export function useCalendarView(events: CalendarEvent[] | undefined) {
  const { sectionScopeId } = useCalendarScope();
  const [mode, setMode] = useState<'agenda' | 'month'>('agenda');
  const [month, setMonth] = useSuggested(monthOf);
  const [day, setDay] = useSuggested(todayYMD);
  const [type, setType] = useState<CalendarEventType>();
  const [search, setSearch] = useState<string>();
  const [showsPast, setShowsPast] = useState(false);
  // Changes at midnight, because a tab can stay open overnight.
  const today = useToday();

  // Trimmed before it becomes a dependency, so a trailing space doesn't filter again, and a search
  // of only spaces counts as none.
  const wanted = (search ?? '').trim();
  const scoped = useMemo(() => inScope(events ?? [], sectionScopeId), [events, sectionScopeId]);
  const filtered = useMemo(() => {
    const isFound = createSearchMatcher(wanted);
    return scoped.filter(
      (event) => (!type || event.type === type) && isFound(`${event.title} ${event.description ?? ''}`),
    );
  }, [scoped, type, wanted]);
  const agenda = useMemo(() => groupAgenda(filtered, today), [filtered, today]);
  const ofMonth = useMemo(() => filtered.filter((event) => touchesMonth(event, month)), [filtered, month]);
  const ofDay = useMemo(() => filtered.filter((event) => eventCoversYMD(event, day)), [filtered, day]);

  return {
    mode,
    setMode,
    month,
    setMonth,
    day,
    setDay,
    type,
    setType,
    search,
    setSearch,
    isSearching: !!wanted,
    showsPast,
    togglePast: useCallback(() => setShowsPast((shown) => !shown), []),
    // Month and day are separate states, so both have to be set. With the day alone, `ofMonth`
    // would stay on the month shown before.
    showToday: () => {
      setMonth(monthOf());
      setDay(todayYMD());
    },
    today,
    scoped,
    agenda,
    ofMonth,
    ofDay,
  };
}

export type CalendarView = ReturnType<typeof useCalendarView>;
