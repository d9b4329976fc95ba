import { type QueryClient, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';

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
  /** Reads the list in which the record is that such a body made. */
  fetchLike: (body: Body) => Promise<Row[]>;
  /** Records that agree in these are the same one. */
  sameBy: readonly (keyof Row & keyof Body)[];
  /** Says when a record was made, where lists hold the latest only: an older one of the same kind was merely left out. */
  madeAt?: (record: Row) => string;
}

/**
 * Creates a record once, however often its answer gets lost. The person presses again, or the browser sends again by
 * itself and is refused a double: what has come to the list since the first attempt counts as created.
 */
export function useCreation<Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) {
  const cache = useQueryClient();
  const known = useRef<Row[]>(undefined);

  const findMade = async (body: Body) => {
    const former = known.current;
    if (!former) return undefined;
    const { sameBy, madeAt = () => '' } = kind;
    const isNew = (row: Row) => former.every((one) => one.id !== row.id && madeAt(one) <= madeAt(row));
    const isMade = (row: Row) => isNew(row) && sameBy.every((field) => Object.is(row[field], body[field]));
    return (await kind.fetchLike(body)).find(isMade);
  };

  const create = async (body: Body) => {
    known.current ??= shownRecords<Row>(cache, kind.lists);
    try {
      return await kind.create(body);
    } catch (failure) {
      const made = getErrorStatus(failure) === 409 ? await findMade(body) : undefined;
      if (!made) throw failure;
      return made;
    }
  };

  return useWrite(create, {
    refreshes: refreshedBy(kind),
    shows: (_, created) => {
      known.current = undefined;
      show(cache, kind, created);
    },
    findsMade: async (body) => {
      const made = await findMade(body);
      // The person may have typed something else since.
      return made && { ...made, ...(await kind.update(made.id, body)) };
    },
  });
}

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

/**
 * A browser sends a request again by itself when the line breaks before the answer, and the second one is refused because
 * of the first: its phone is taken. Then what the first one made is the answer.
 */
export const madeOnce =
  <Body, Made>(make: (body: Body) => Promise<Made>, find: (body: Body) => Promise<Made | undefined>) =>
  (body: Body) =>
    make(body).catch(async (refusal: unknown) => {
      const made = getErrorStatus(refusal) === 409 ? await find(body).catch(() => undefined) : undefined;
      if (made === undefined) throw refusal;
      return made;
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
