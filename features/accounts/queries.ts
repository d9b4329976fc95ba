import { useInfiniteQuery } from '@tanstack/react-query';

import { endlessPages } from '../../core/http/endlessPages';
import { listAuditLogs, listUsers } from './api';
import type { AuditLogFilter } from './records';

const limit = 20;

export function useAuditLog(filter: AuditLogFilter) {
  const { userId, module, action, from, to } = filter;
  return useInfiniteQuery({
    queryKey: ['audit-logs', userId, module, action, from, to],
    ...endlessPages((page) => listAuditLogs({ ...filter, page, limit })),
  });
}

/** The teachers whom a secretary can act for. */
export const useTeachersToActFor = (search: string) =>
  useInfiniteQuery({
    queryKey: ['secretary-teacher-picker', search],
    ...endlessPages((page) => listUsers({ role: 'TEACHER', search: search || undefined, page, limit })),
  });
