/*
 * Serves the audit log to administrators, filtered by person, module, action and day. Search words
 * are normalized while the query is parsed and each entry's text while it is compared, so both
 * sides must go through the same function to match. The dates are checked first, because the
 * filter then compares them as plain text. What remains is sorted newest first and cut into pages.
 */
import { z } from 'zod';
import { ymdOf } from '../../core/dates';
import type { AuditLogEntry } from '../../features/accounts/records';
import type { Api } from '../api';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { Refusal } from '../refusal';
import { normalizeForSearch } from '../../core/text/search';

/**
 * An omitted filter becomes an empty string, which every text includes, so it restricts nothing.
 */
const words = z.string().trim().default('');

const listQuery = pageQuery.extend({
  userId: z.string().optional(),
  module: words.transform(normalizeForSearch),
  action: words.transform(normalizeForSearch),
  from: words,
  to: words,
});

/** Not checked by the schema: dates arrive half-typed, and the app shows only a single error text, not a list. */
function checkDay(label: string, text: string) {
  if (text && !z.iso.date().safeParse(text).success) {
    throw new Refusal(400, `اكتب «${label}» كاملاً بالشكل YYYY-MM-DD`);
  }
}

export function auditLogRoutes(api: Api): void {
  api.get('/audit-logs', { for: ['ADMIN'], query: listQuery }, ({ institute }, { query }) => {
    checkDay('من تاريخ', query.from);
    checkDay('إلى تاريخ', query.to);
    const wanted = institute.auditLog.all().filter((entry) => {
      // Comparing whole days as YYYY-MM-DD makes both limits inclusive: an entry written late on
      // the «to» day is still found.
      const date = ymdOf(new Date(entry.createdAt));
      return (
        (!query.userId || entry.userId === query.userId) &&
        normalizeForSearch(entry.module).includes(query.module) &&
        normalizeForSearch(entry.action).includes(query.action) &&
        (!query.from || date >= query.from) &&
        (!query.to || date <= query.to)
      );
    });
    return pageOf(newestFirst(wanted), query, ({ userId, ...entry }): AuditLogEntry => {
      // An entry whose account can't be found is still listed, with a null user in place of the
      // name.
      const user = institute.accounts.find(userId);
      return { ...entry, user: user ? { fullName: user.fullName } : null };
    });
  });
}
