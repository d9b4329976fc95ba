/*
 * Lets an admin search the audit log by user, module, action and day. Entries are filtered, sorted
 * newest first and cut to a page, and only that page's entries get their user's name looked up.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { ymdOf } from '../../core/dates';
import type { PagedList } from '../../core/http/records';
import type { AuditLogEntry } from '../../features/accounts/records';
import { requireRole } from '../caller';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { Refusal } from '../refusal';

/**
 * An absent filter becomes empty text, which every string includes, so module and action then let
 * all entries through.
 */
const words = z.string().trim().default('');

const listQuery = pageQuery.extend({
  userId: z.string().optional(),
  module: words,
  action: words,
  from: words,
  to: words,
});

/** Dates arrive while they are being typed: one text, unlike a list of faults, is shown to who types. */
function checkDay(label: string, text: string) {
  // Empty text means no limit and passes.
  if (text && !z.iso.date().safeParse(text).success) {
    throw new Refusal(400, `اكتب «${label}» كاملاً بالشكل YYYY-MM-DD`);
  }
}

export function auditLogRoutes(app: FastifyInstance): void {
  app.get('/audit-logs', async (request): Promise<PagedList<AuditLogEntry>> => {
    const { institute } = requireRole(request, 'ADMIN');
    const query = parse(listQuery, request.query);
    checkDay('من تاريخ', query.from);
    checkDay('إلى تاريخ', query.to);
    const wanted = institute.auditLog.all().filter((entry) => {
      // Days written as YYYY-MM-DD compare correctly as text, and both ends are included: from and
      // to both 2026-03-05 keep that whole day.
      const date = ymdOf(new Date(entry.createdAt));
      return (
        (!query.userId || entry.userId === query.userId) &&
        entry.module.includes(query.module) &&
        entry.action.includes(query.action) &&
        (!query.from || date >= query.from) &&
        (!query.to || date <= query.to)
      );
    });
    const page = pageOf(newestFirst(wanted), query);
    // The userId is taken out of the answer and replaced by a name, or by null when no account is
    // found.
    const data = page.data.map(({ userId, ...entry }) => {
      const user = institute.accounts.find(userId);
      return { ...entry, user: user ? { fullName: user.fullName } : null };
    });
    return { ...page, data };
  });
}
