import { createContext, type ReactNode, useContext } from 'react';

import type { CalendarEvent } from './records';

type CalendarScope = {
  /**
   * Shows only this section's events and those of the whole institute; with null, only the latter. Undefined shows all.
   */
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
    : events.filter(({ sectionId }) => sectionId == null || sectionId === sectionScopeId);
