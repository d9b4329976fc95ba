import type { CalendarEvent } from '../../features/calendar/records';
import { ownSectionIds } from '../access';
import type { Caller } from '../caller';

/** The events that concern the caller, by start date. Those who manage events get all. */
export function eventsFor(caller: Caller): CalendarEvent[] {
  const { role } = caller.account;
  const inOrder = caller.institute.calendarEvents.all().sort((a, b) => a.startDate.localeCompare(b.startDate));
  if (role === 'ADMIN' || role === 'SECRETARY') return inOrder;
  const ownSections = ownSectionIds(caller);
  return inOrder.filter(
    ({ audienceRoles, sectionId }) =>
      (audienceRoles.length === 0 || audienceRoles.includes(role)) &&
      (sectionId === null || !!ownSections?.has(sectionId)),
  );
}
