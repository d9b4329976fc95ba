import type { QueryClient, QueryKey } from '@tanstack/react-query';

type Row = { id: string };
type Edit = (rows: Row[]) => Row[];

/** Edits a cached list of any form: a plain array, a single page, or the pages of an infinite query. */
function editRows(cached: unknown, edit: Edit): unknown {
  if (Array.isArray(cached)) return edit(cached);
  if (isPage(cached)) return editPages([cached], edit)[0];
  const pages = (cached as { pages?: unknown } | null | undefined)?.pages;
  const isEndless = Array.isArray(pages) && pages.every(isPage);
  return isEndless ? { ...(cached as object), pages: editPages(pages, edit) } : cached;
}

type Page = { data: Row[]; total?: number };

const isPage = (cached: unknown): cached is Page => Array.isArray((cached as Page | null | undefined)?.data);

/** Every page holds the total number of records. */
function editPages(pages: Page[], edit: Edit): Page[] {
  const edited = pages.map((page) => ({ ...page, data: edit(page.data) }));
  const growth = rowCount(edited) - rowCount(pages);
  return edited.map((page) => (page.total === undefined ? page : { ...page, total: page.total + growth }));
}

const rowCount = (pages: Page[]) => pages.reduce((sum, { data }) => sum + data.length, 0);

const editLists = (cache: QueryClient, queryKey: QueryKey, edit: Edit) =>
  void cache.setQueriesData({ queryKey }, (cached: unknown) => editRows(cached, edit));

/** Shows the record's new values in every cached list that holds it, and where it is cached by itself. */
export function showChanged<Changed extends Row>(cache: QueryClient, keys: QueryKey, record: Changed): void {
  const change = (row: Row) => (row.id === record.id ? { ...row, ...record } : row);
  cache.setQueriesData({ queryKey: keys }, (cached: unknown) =>
    (cached as Partial<Row> | null | undefined)?.id
      ? change(cached as Row)
      : editRows(cached, (rows) => rows.map(change)),
  );
}

/** Takes the record out of every cached list. */
export const showRemoved = (cache: QueryClient, lists: QueryKey, id: string) =>
  editLists(cache, lists, (rows) => rows.filter((row) => row.id !== id));

/** Adds the record to this one list, if it has been read. */
export const showAdded = (cache: QueryClient, list: QueryKey, record: Row) =>
  void cache.setQueryData(list, (cached: unknown) =>
    editRows(cached, (rows) => (rows.some(({ id }) => id === record.id) ? rows : [...rows, record])),
  );

/**
 * Puts a saved record into every cached list that should hold it, judged by the list's key, and takes it out of the
 * others: an edit can move it from one list to another.
 */
export function showSaved(cache: QueryClient, lists: QueryKey, record: Row, isHeldBy: (key: QueryKey) => boolean) {
  for (const [key] of cache.getQueriesData({ queryKey: lists })) {
    if (isHeldBy(key)) {
      showChanged(cache, key, record);
      showAdded(cache, key, record);
    } else {
      showRemoved(cache, key, record.id);
    }
  }
}

/** The records of all cached lists, some of them more than once; undefined until a list has been read. */
export function shownRecords<Record extends Row>(cache: QueryClient, lists: QueryKey): Record[] | undefined {
  let found: Row[] | undefined;
  for (const [, cached] of cache.getQueriesData({ queryKey: lists })) {
    editRows(cached, (rows) => {
      found = [...(found ?? []), ...rows];
      return rows;
    });
  }
  return found as Record[] | undefined;
}
