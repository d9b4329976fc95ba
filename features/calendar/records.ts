import type { YmdDate } from '../../core/dates';
import type { Role } from '../../core/session/records';

/** In display order. */
export const CALENDAR_EVENT_TYPES = ['ACADEMIC', 'EXAM', 'EVENT'] as const;

export type CalendarEventType = (typeof CALENDAR_EVENT_TYPES)[number];

export type CalendarEvent = {
  id: string;
  title: string;
  type: CalendarEventType;
  description?: string | null;
  /** May include a time; the first ten characters are the date. */
  startDate: string;
  endDate: string;
  /** Null for events of the whole institute. */
  sectionId: string | null;
  /** The roles that can see the event. Empty means everyone. */
  audienceRoles: Role[];
};

/**
 * When an event is updated, the server keeps the section and description if they are missing. An empty description
 * clears it.
 */
export type CalendarEventBody = {
  title: string;
  type: CalendarEventType;
  startDate: YmdDate;
  endDate: YmdDate;
  audienceRoles: Role[];
  description?: string;
  sectionId?: string;
};

export const eventTypeLabels: Record<CalendarEventType, string> = {
  ACADEMIC: 'أكاديمي',
  EXAM: 'امتحان',
  EVENT: 'فعالية',
};

export const AUDIENCE_ROLES = ['ADMIN', 'SECRETARY', 'ACCOUNTANT', 'TEACHER', 'GUARDIAN', 'STUDENT'] as const;

export const canManageCalendar = (role: Role | undefined) => role === 'ADMIN' || role === 'SECRETARY';
