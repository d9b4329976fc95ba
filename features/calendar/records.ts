import type { YmdDate } from '../../core/dates';
import type { Role } from '../../core/session/records';

/** In the order in which every list of them stands. */
export const CALENDAR_EVENT_TYPES = ['ACADEMIC', 'EXAM', 'EVENT'] as const;

export type CalendarEventType = (typeof CALENDAR_EVENT_TYPES)[number];

export type CalendarEvent = {
  id: string;
  title: string;
  type: CalendarEventType;
  description?: string | null;
  /** Dates may come as longer date-time texts; their first ten characters are the day. */
  startDate: string;
  endDate: string;
  /** Null for an event of the whole institute. */
  sectionId: string | null;
  /** Whom it is meant for; nobody named means everyone. */
  audienceRoles: Role[];
};

/** On a change the server keeps a section or description that is left out; an empty description clears it. */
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

/** Whom an event can be meant for. */
export const AUDIENCE_ROLES = ['ADMIN', 'SECRETARY', 'ACCOUNTANT', 'TEACHER', 'GUARDIAN', 'STUDENT'] as const;

export const canManageCalendar = (role: Role | undefined) => role === 'ADMIN' || role === 'SECRETARY';
