import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { showRemoved, shownRecords, showSaved } from './cachedRecords';
import { getErrorStatus } from './http/errors';
import { useWrite } from './useWrite';

/** Records of one kind: how they are written, and where they are on show. */
export interface RecordKind<Row extends { id: string }, Body extends object> {
  /** How the keys of all lists of them begin. */
  lists: QueryKey;
  /** Whether the list with this key holds the record; without it every list does. */
  isHeldBy?: (key: QueryKey, record: Row, cache: QueryClient) => boolean;
  /** What a write changes beside these lists. */
  refreshes?: readonly QueryKey[];
  create: (body: Body) => Promise<Row>;
  update: (id: string, body: Body) => Promise<Row>;
  remove: (id: string) => Promise<unknown>;
  /** The list into which a new one comes. */
  listOf: (body: Body) => { queryKey: QueryKey; queryFn: () => Promise<Row[]> };
  /** A new one that agrees in these with what was sent is the one that this has made. */
  sameBy: readonly (keyof Row & keyof Body)[];
  /** Whom it is about, where records about others are none of its business. */
  about?: (body: Body) => string;
}

export const useCreation = <Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) =>
  useWrite(kind.create, {
    refreshes: refreshedBy(kind),
    shows: (cache, created) => show(cache, kind, created),
    finds: {
      kind: (body) => [...kind.lists, kind.about?.(body)],
      list: kind.listOf,
      equal: (rows, body) =>
        rows.filter((row) => kind.sameBy.every((field) => Object.is(row[field] ?? undefined, body[field]))),
    },
  });

export const useChange = <Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) =>
  useWrite(({ id, body }: { id: string; body: Body }) => kind.update(id, body), {
    refreshes: refreshedBy(kind),
    shows: (cache, changed, { id, body }) => {
      const before = shownRecords<Row>(cache, kind.lists)?.find((row) => row.id === id);
      if (before) show(cache, kind, { ...before, ...body, ...changed });
    },
  });

export const useRemoval = <Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) =>
  useWrite(unlessGone(kind.remove), {
    refreshes: refreshedBy(kind),
    shows: (cache, _, id) => showRemoved(cache, kind.lists, id),
  });

/** What somebody else has removed meanwhile, or a lost request of one's own, is removed. */
export const unlessGone = (remove: (id: string) => Promise<unknown>) => (id: string) =>
  remove(id).catch((failure: unknown) => {
    if (getErrorStatus(failure) !== 404) throw failure;
  });

const refreshedBy = ({ lists, refreshes = [] }: Pick<RecordKind<never, never>, 'lists' | 'refreshes'>) => [
  lists,
  ...refreshes,
];

const show = <Row extends { id: string }, Body extends object>(
  cache: QueryClient,
  { lists, isHeldBy }: RecordKind<Row, Body>,
  record: Row,
) => showSaved(cache, lists, record, (key) => !isHeldBy || isHeldBy(key, record, cache));
