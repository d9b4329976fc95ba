/*
 * Wraps the cash box requests in query and write hooks. Each read is cached under a key that
 * includes its parameters, so another range or id is a separate entry, and both writes refresh the
 * keys in cashBox.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/cachedRecords';
import { useWrite } from '../../core/useWrite';
import {
  createCashEntry,
  fetchCashEntries,
  fetchCashEntry,
  fetchCashSummary,
  fetchCollections,
  fetchMonthlyCollections,
  reverseCashEntry,
} from './cashApi';
import type { CashEntryParams, DateRange } from './cashRecords';
import { cashBox, m8Keys } from './keys';
import { REPORT_FRESH_MS } from './queries';

export const useCashEntries = (params: CashEntryParams) =>
  useQuery({ queryKey: m8Keys.cashEntries(params), queryFn: () => fetchCashEntries(params) });

export const useCashSummary = (range: DateRange, { enabled = true } = {}) =>
  useQuery({ queryKey: m8Keys.cashSummary(range), queryFn: () => fetchCashSummary(range), enabled });

/**
 * Without an id, skipToken keeps the query idle, so a screen can call the hook before it knows
 * which entry to load.
 */
export const useCashEntry = (id?: string) =>
  useQuery({ queryKey: m8Keys.cashEntry(id), queryFn: id ? () => fetchCashEntry(id) : skipToken });

export const useCollections = (range?: DateRange) =>
  useQuery({
    queryKey: m8Keys.collections(range),
    queryFn: () => fetchCollections(range),
    staleTime: REPORT_FRESH_MS,
  });

/**
 * Stays fresh twice as long as the collections above, so reopening it within that time needs no
 * new request.
 */
export const useMonthlyCollections = (year?: number) =>
  useQuery({
    queryKey: m8Keys.monthly(year),
    queryFn: () => fetchMonthlyCollections(year),
    staleTime: 2 * REPORT_FRESH_MS,
  });

export const useCreateCashEntry = () => useWrite(createCashEntry, { refreshes: cashBox });

/** The opened entry is among what each movement of the box refreshes. */
export const useReverseCashEntry = () =>
  useWrite(({ id, reason }: { id: string; reason: string }) => reverseCashEntry(id, reason), {
    refreshes: cashBox,
    // Puts the reversed entry into the cached lists and its own detail at once, so that it doesn't
    // look unreversed until the refetch.
    shows: (cache, entry) => {
      for (const key of [m8Keys.allCashEntries, m8Keys.cashEntry(entry.id)]) showChanged(cache, key, entry);
    },
  });
