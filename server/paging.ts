import { z } from 'zod';
import type { PagedList } from '../core/http/records';

/** The query of every list; a route extends it with its own filters. */
export const pageQuery = z.object({
  page: z.coerce.number().int().min(1).default(1),
  limit: z.coerce.number().int().min(1).max(100).default(50),
});

/** One page of the rows. `show` converts each row into the form that the app gets. */
export function pageOf<Row, Shown = Row>(
  rows: readonly Row[],
  { page, limit }: { page: number; limit: number },
  show: (row: Row) => Shown = (row) => row as unknown as Shown,
): PagedList<Shown> {
  return { data: rows.slice((page - 1) * limit, page * limit).map(show), total: rows.length, page, limit };
}

/** Of two records from the same moment, the one added later comes first. */
export function newestFirst<T extends { createdAt: string }>(rows: readonly T[]): T[] {
  return [...rows].reverse().sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
