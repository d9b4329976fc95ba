import { skipToken, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/writes/cachedRecords';
import type { YmdDate } from '../../core/dates';
import { everyPage } from '../../core/http/calls';
import type { CashRange } from '../../core/money';
import { holds } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  createCashEntry,
  fetchCashEntries,
  fetchCashEntry,
  fetchCashSummary,
  fetchCollections,
  fetchMonthlyCollections,
  reverseCashEntry,
} from './api';
import { cashBox, cashKeys } from './keys';
import type { CashEntryParams } from './records';

/** Reports are expensive for the server, so they are refetched less often than lists. */
export const REPORT_FRESH_MS = 30_000;

export const useCashEntries = (params: CashEntryParams) =>
  useQuery({ queryKey: cashKeys.cashEntries(params), queryFn: () => fetchCashEntries(params) });

export const useCashSummary = (range: CashRange, { enabled = true } = {}) =>
  useQuery({ queryKey: cashKeys.cashSummary(range), queryFn: () => fetchCashSummary(range), enabled });

export const useCashEntry = (id?: string) =>
  useQuery({ queryKey: cashKeys.cashEntry(id), queryFn: id ? () => fetchCashEntry(id) : skipToken });

export const useCollections = (range?: CashRange) =>
  useQuery({
    queryKey: cashKeys.collections(range),
    queryFn: () => fetchCollections(range),
    staleTime: REPORT_FRESH_MS,
  });

export const useMonthlyCollections = (year?: number) =>
  useQuery({
    queryKey: cashKeys.monthly(year),
    queryFn: () => fetchMonthlyCollections(year),
    staleTime: 2 * REPORT_FRESH_MS,
  });

/** By what a new entry is recognised: not by its method, which servers may leave out. */
const SENT_FIELDS = ['direction', 'amount', 'category', 'description', 'occurredAt', 'reference'];

const entriesOf = (day: YmdDate) => ({
  queryKey: [...cashKeys.allCashEntries, 'all of', day],
  queryFn: () => everyPage((paging) => fetchCashEntries({ from: day, to: day, ...paging })),
});

/** `day` is the form's date. Its entries are prefetched, because two equal entries on one day are allowed. */
export function useCreateCashEntry(day: YmdDate) {
  useQuery({ ...entriesOf(day), enabled: !!day });
  return useWrite(createCashEntry, {
    refreshes: cashBox,
    finds: {
      kind: () => cashKeys.allCashEntries,
      list: ({ occurredAt }) => entriesOf(occurredAt),
      equal: (entries, sent) =>
        entries.filter((entry) => entry.status !== 'REVERSED' && holds(entry, sent, SENT_FIELDS)),
    },
  });
}

/** The `cashBox` keys include the opened entry. */
export const useReverseCashEntry = () =>
  useWrite(({ id, reason }: { id: string; reason: string }) => reverseCashEntry(id, reason), {
    refreshes: cashBox,
    shows: (cache, reply, { id }) => {
      const entry = { ...reply, id, status: 'REVERSED' };
      for (const key of [cashKeys.allCashEntries, cashKeys.cashEntry(id)]) showChanged(cache, key, entry);
    },
  });
