import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { ymdOf } from '../../core/dates';
import type { PagedList } from '../../core/http/records';
import type { AuditLogEntry } from '../../features/accounts/records';
import { requireRole } from '../caller';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { parse } from '../parse';

const words = z.string().trim().default('');
const day = (label: string) =>
  z
    .string()
    .trim()
    .pipe(z.iso.date(`اكتب «${label}» كاملاً بالشكل YYYY-MM-DD`))
    .optional();

const listQuery = pageQuery.extend({
  userId: z.string().optional(),
  module: words,
  action: words,
  from: day('من تاريخ'),
  to: day('إلى تاريخ'),
});

export function auditLogRoutes(app: FastifyInstance): void {
  app.get('/audit-logs', async (request): Promise<PagedList<AuditLogEntry>> => {
    const { institute } = requireRole(request, 'ADMIN');
    const query = parse(listQuery, request.query);
    const wanted = institute.auditLog.all().filter((entry) => {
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
    const data = page.data.map(({ userId, ...entry }) => {
      const user = institute.accounts.find(userId);
      return { ...entry, user: user ? { fullName: user.fullName } : null };
    });
    return { ...page, data };
  });
}
