import { type QueryKey, skipToken, useIsMutating, useQuery } from '@tanstack/react-query';
import { useId } from 'react';

import { showChanged, showRemoved } from './cachedRecords';
import { getErrorStatus } from '../http/errors';
import { queryClient } from '../queryClient';
import { useWrite } from './useWrite';

/** How records of one kind are written. */
export interface RecordKind<Row extends { id: string }, Body extends object> {
  /** The key prefix of all lists of these records. */
  lists: QueryKey;
  /** Other keys that a write invalidates. */
  refreshes?: readonly QueryKey[];
  create: (body: Body) => Promise<Row>;
  update: (id: string, body: Body) => Promise<Row>;
  remove: (id: string) => Promise<unknown>;
  /** The query for the list that a new record appears in. */
  listOf: (body: Body) => { queryKey: QueryKey; queryFn: () => Promise<Row[]> };
  /** By which fields a new record is recognised when the answer was lost; by default all that were sent. */
  sameBy?: (keyof Row & keyof Body & string)[];
  /** Whom a new record is about, so that a lost request holds up only records about the same person. */
  about?: (body: Body) => string;
  /** As in `Finding`. */
  proposesNext?: boolean;
}

export const useCreation = <Row extends { id: string }, Body extends object>(
  kind: RecordKind<Row, Body>,
  about?: string,
) =>
  useWrite(kind.create, {
    about,
    refreshes: refreshedBy(kind),
    // Only the server knows which lists hold the new record, and in which place.
    endsRefreshed: true,
    finds: {
      kind: (body) => [...kind.lists, kind.about?.(body)],
      list: kind.listOf,
      proposesNext: kind.proposesNext,
      equal: (rows, body) => rows.filter((row) => holds(row, body, kind.sameBy)),
    },
  });

export const useChange = <Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) =>
  useWrite(({ id, body }: { id: string; body: Body }) => kind.update(id, body), {
    refreshes: refreshedBy(kind),
    shows: (cache, changed) => showChanged(cache, kind.lists, changed),
    // The change may have moved the record to another list.
    endsRefreshed: true,
  });

export const useRemoval = <Row extends { id: string }, Body extends object>(kind: RecordKind<Row, Body>) =>
  useWrite(ignoreNotFound(kind.remove), {
    about: 'الحذف',
    refreshes: refreshedBy(kind),
    shows: (cache, _, id) => showRemoved(cache, kind.lists, id),
  });

/**
 * Whether a stored record has these fields as they were sent. Servers may send an amount as text, a day with a time and
 * null for what is missing.
 */
export const holds = (stored: object, sent: object, fields = Object.keys(sent)) =>
  fields.every((field) => isSame(stored[field as never], sent[field as never]));

function isSame(stored: unknown, sent: unknown) {
  const [held, given] = [String(stored ?? ''), String(sent ?? '')];
  const isAmount = typeof sent === 'number' && held !== '' && Number(held) === sent;
  return held === given || isAmount || (/^\d{4}-\d\d-\d\d$/.test(given) && held.startsWith(given));
}

/**
 * What a form has to send: all that differs from the record that it knows, or from what a request without an answer may
 * have made of it.
 */
export const changesSince = <Sent extends object>(
  allInDoubt: readonly Sent[],
  differingFrom: (sent: Partial<Sent>) => Sent,
): Sent => Object.assign({}, ...[{}, ...allInDoubt].map(differingFrom));

/**
 * The record with the changes that are still being sent, for a form that is opened meanwhile. It sends more than what was
 * typed there, and the old values would replace the new ones.
 */
export const withPending = <Row extends { id: string } | undefined>(record: Row): Row =>
  record &&
  Object.assign(
    {},
    record,
    ...queryClient
      .getMutationCache()
      .findAll({ status: 'pending' })
      .map(({ state }) => state.variables as { id?: string; body?: object } | undefined)
      .map((sent) => sent?.id === record.id && sent.body),
  );

/**
 * The record as it is now, for the form that sends it whole: since the list was read that it was opened from, somebody
 * else may have changed another field. `readElsewhere` finds it where the first list doesn't reach.
 */
export function useCurrent<Row extends { id: string }>(
  lists: QueryKey,
  opened: Row | undefined,
  read: (known: Row) => Promise<readonly Row[]>,
  readElsewhere: () => Promise<readonly Row[]> = async () => [],
) {
  const { data } = useQuery({
    // A form that was left may still be reading, and knows less than the one that was opened after it.
    queryKey: [...lists, 'opened', opened?.id, useId()],
    queryFn: opened
      ? async ({ client, queryKey }) => {
          const known = client.getQueryData<Row>(queryKey) ?? opened;
          const isIt = ({ id }: Row) => id === opened.id;
          return (await read(known)).find(isIt) ?? (await readElsewhere()).find(isIt) ?? known;
        }
      : skipToken,
    // The person's own change stays until the record was read again, also when it has been sent by then.
    initialData: () => withPending(opened),
    initialDataUpdatedAt: 0,
    gcTime: 0,
  });
  // Draws the form again when what is being sent has ended.
  useIsMutating();
  return withPending(data);
}

/** Treats 404 as success: somebody else, or a request whose answer was lost, has already removed the record. */
export const ignoreNotFound =
  <Input = string>(remove: (input: Input) => Promise<unknown>) =>
  (input: Input) =>
    remove(input).catch((failure: unknown) => {
      if (getErrorStatus(failure) !== 404) throw failure;
    });

const refreshedBy = ({ lists, refreshes = [] }: Pick<RecordKind<never, never>, 'lists' | 'refreshes'>) => [
  lists,
  ...refreshes,
];
