import { skipToken, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/cachedRecords';
import type { DateRange } from '../../core/money';
import { useWrite } from '../../core/useWrite';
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

/** Such a figure costs the server more than a list, and may be this old. */
export const REPORT_FRESH_MS = 30_000;

export const useCashEntries = (params: CashEntryParams) =>
  useQuery({ queryKey: cashKeys.cashEntries(params), queryFn: () => fetchCashEntries(params) });

export const useCashSummary = (range: DateRange, { enabled = true } = {}) =>
  useQuery({ queryKey: cashKeys.cashSummary(range), queryFn: () => fetchCashSummary(range), enabled });

export const useCashEntry = (id?: string) =>
  useQuery({ queryKey: cashKeys.cashEntry(id), queryFn: id ? () => fetchCashEntry(id) : skipToken });

export const useCollections = (range?: DateRange) =>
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

export const useCreateCashEntry = () => useWrite(createCashEntry, { refreshes: cashBox });

/** The opened entry is among what each movement of the box refreshes. */
export const useReverseCashEntry = () =>
  useWrite(({ id, reason }: { id: string; reason: string }) => reverseCashEntry(id, reason), {
    refreshes: cashBox,
    shows: (cache, entry) => {
      for (const key of [cashKeys.allCashEntries, cashKeys.cashEntry(entry.id)]) showChanged(cache, key, entry);
    },
  });
