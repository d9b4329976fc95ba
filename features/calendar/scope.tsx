import { createContext, type ReactNode, useContext } from 'react';

import type { CalendarEvent } from './records';

type CalendarScope = {
  /** Narrows the calendar to this section and the whole institute; null to the latter alone. Absent, all is shown. */
  sectionScopeId?: string | null;
};

const Scope = createContext<CalendarScope>({});

export const CalendarScopeProvider = ({ children, ...scope }: CalendarScope & { children: ReactNode }) => (
  <Scope value={scope}>{children}</Scope>
);

export const useCalendarScope = () => useContext(Scope);

export const inScope = (events: CalendarEvent[], sectionScopeId: string | null | undefined) =>
  sectionScopeId === undefined
    ? events
    : events.filter(({ sectionId }) => sectionId === null || sectionId === sectionScopeId);
