import { matchQuery, type Query, type QueryClient, type QueryKey } from '@tanstack/react-query';

import { queryClient } from '../queryClient';

type Row = { id: string };
type Edit = (rows: Row[]) => Row[];
type Page = { data: Row[] };

const isPage = (cached: unknown): cached is Page => Array.isArray((cached as Page | null | undefined)?.data);

/** Edits a cached list of any form: a plain array, a single page, or the pages of an infinite query. */
function editRows(cached: unknown, edit: Edit): unknown {
  if (Array.isArray(cached)) return edit(cached);
  if (isPage(cached)) return { ...cached, data: edit(cached.data) };
  const pages = (cached as { pages?: unknown[] } | null | undefined)?.pages;
  return pages ? { ...(cached as object), pages: pages.map((page) => editRows(page, edit)) } : cached;
}

/** Whether a query shows records. Nothing is known of one that was never read. */
const isList = (cached: unknown) => cached === undefined || editRows(cached, (rows) => [...rows]) !== cached;

/**
 * Tells whether what is on screen at the first call could be read by now: the lists with these key prefixes, and the page
 * of a new record.
 */
export function whetherRead(lists: readonly QueryKey[], page: QueryKey = []) {
  let shown: readonly Query[] | undefined;
  const predicate = (query: Query) =>
    matchQuery({ queryKey: page, exact: true }, query) ||
    (isList(query.state.data) && lists.some((queryKey) => matchQuery({ queryKey }, query)));
  return async () => {
    shown ??= queryClient.getQueryCache().findAll({ type: 'active', predicate });
    await Promise.allSettled(shown.map(({ promise }) => promise));
    // One that was never read may be a mere figure beside the list.
    const known = shown.filter(({ state }) => state.data !== undefined);
    return (known.length > 0 ? known : shown).every(({ state }) => !state.error);
  };
}

/** The record from any cached list that holds it. */
export function cachedRecord(keys: readonly QueryKey[], id?: string): object | undefined {
  // Some rows, such as marks, have no id either.
  if (!id) return undefined;
  const rows: Row[] = [];
  const collect: Edit = (some) => (rows.push(...some), some);
  for (const queryKey of keys)
    for (const [, cached] of queryClient.getQueriesData({ queryKey })) editRows(cached, collect);
  return rows.find((row) => row.id === id);
}

/**
 * Shows the record's new values in every cached list that holds it, and where it is cached by itself. Some servers answer
 * a change with nothing instead of the record.
 */
export function showChanged<Changed extends Row>(cache: QueryClient, keys: QueryKey, record: Changed | null): void {
  const change = (row: Row) => (row.id === record?.id ? { ...row, ...record } : row);
  cache.setQueriesData({ queryKey: keys }, (cached: unknown) =>
    (cached as Partial<Row> | null | undefined)?.id
      ? change(cached as Row)
      : editRows(cached, (rows) => rows.map(change)),
  );
}

/** Shows the answer to a write as that of its query, which is read again where a server answers with nothing. */
export const showAnswer = (queryKey: QueryKey) => (cache: QueryClient, record: object | null) =>
  record ? void cache.setQueryData(queryKey, record) : cache.invalidateQueries({ queryKey });

/** Takes the record out of every cached list. */
export const showRemoved = (cache: QueryClient, lists: QueryKey, id: string) =>
  void cache.setQueriesData({ queryKey: lists }, (cached: unknown) =>
    editRows(cached, (rows) => rows.filter((row) => row.id !== id)),
  );
