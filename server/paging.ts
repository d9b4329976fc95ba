import { z } from 'zod';
import type { PagedList } from '../core/http/records';

/** The query of every list; a route extends it with its own filters. */
export const pageQuery = z.object({
  page: z.coerce.number().int().min(1).default(1),
  limit: z.coerce.number().int().min(1).max(100).default(50),
});

export function pageOf<T>(rows: T[], { page, limit }: { page: number; limit: number }): PagedList<T> {
  return { data: rows.slice((page - 1) * limit, page * limit), total: rows.length, page, limit };
}

/** Of two made at the same moment, the one added later comes first. */
export function newestFirst<T extends { createdAt: string }>(rows: T[]): T[] {
  return [...rows].reverse().sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
