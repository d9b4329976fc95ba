/*
 * Lets every signed-in person read the events that concern them, and the office add, change and
 * delete events. Query filters only narrow what the caller would receive anyway, so they can't
 * reveal more. Writing is left to the shared record routes, which are given the collection, the
 * schema and a way to turn a body into stored fields.
 */
import { z } from 'zod';
import { AUDIENCE_ROLES, CALENDAR_EVENT_TYPES } from '../../features/calendar/records';
import type { Api } from '../api';
import { everyone, office } from '../caller';
import { dateText, nameText } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { idempotentPosts } from '../idempotentPosts';
import { eventsFor } from './received';

const filter = z.object({ sectionId: z.string().optional(), type: z.enum(CALENDAR_EVENT_TYPES).optional() });

/**
 * The dates are compared as text, which works because YYYY-MM-DD sorts by time. Equal dates pass
 * and make an event of one day.
 */
const eventBody = z
  .object({
    title: nameText('عنوان الحدث مطلوب'),
    type: z.enum(CALENDAR_EVENT_TYPES),
    startDate: dateText('تاريخ البداية غير صالح'),
    endDate: dateText('تاريخ النهاية غير صالح'),
    audienceRoles: z.array(z.enum(AUDIENCE_ROLES)),
    description: z.string().trim().max(2000, 'الوصف طويل جداً').optional(),
    sectionId: z.string().optional(),
  })
  .refine(({ startDate, endDate }) => startDate <= endDate, 'تاريخ النهاية يجب ألا يسبق تاريخ البداية');

const readRoutes = (api: Api) =>
  api.get('/calendar-events', { for: everyone, query: filter }, (caller, { query }) =>
    eventsFor(caller).filter(
      ({ sectionId, type }) =>
        (!query.sectionId || sectionId === query.sectionId) && (!query.type || type === query.type),
    ),
  );

/**
 * `before` is the saved record on an update and absent for a new event, whose section and
 * description then default to null. An empty section id is treated like an omitted one, but an
 * empty description is stored as it is.
 */
const writeRoutes = (api: Api) =>
  addRecordWrites(api, {
    path: '/calendar-events',
    for: office,
    module: 'التقويم',
    collection: ({ calendarEvents }) => calendarEvents,
    body: eventBody,
    // Omitted fields keep their values.
    fields: ({ sections }, { sectionId, description, ...fields }, before) => ({
      ...fields,
      sectionId: sectionId ? sections.get(sectionId).id : (before?.sectionId ?? null),
      description: description ?? before?.description ?? null,
    }),
  });

export const calendarRoutes = [readRoutes, idempotentPosts(writeRoutes)];
