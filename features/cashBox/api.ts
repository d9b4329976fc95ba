/*
 * Gives each finance request a typed function, with read for fetching and post for changes. The
 * functions hold no state and leave caching to their callers.
 */
import { post, read } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { PagedList } from '../../core/http/records';
import type { CashRange } from '../../core/money';
import type {
  CashEntry,
  CashEntryBody,
  CashEntryParams,
  CashSummary,
  CollectionsReport,
  MonthlyCollections,
} from './records';

export const createCashEntry = (body: CashEntryBody) => post('/finance/cash-entries', body);

export const fetchCashEntries = (params: CashEntryParams) =>
  read<PagedList<CashEntry>>('/finance/cash-entries', params);

/**
 * Picks out the two dates, so extra fields on a wider object passed as the range don't reach the
 * query. fetchCollections does the same.
 */
export const fetchCashSummary = ({ from, to }: CashRange) =>
  read<CashSummary>('/finance/cash-entries/summary', { from, to });

export const fetchCashEntry = (id: string) => read<CashEntry>(path`/finance/cash-entries/${id}`);

export const reverseCashEntry = (id: string, reason: string) =>
  post<CashEntry>(path`/finance/cash-entries/${id}/reverse`, { reason });

/**
 * The range is optional here: without one, both bounds are undefined. The summary call above
 * requires a range object, though its dates may be absent.
 */
export const fetchCollections = ({ from, to }: CashRange = {}) =>
  read<CollectionsReport>('/finance/reports/collections', { from, to });

/** Without a year the server uses the current one; the reply says which year it is. */
export const fetchMonthlyCollections = (year?: number) =>
  read<MonthlyCollections>('/finance/reports/collections/monthly', { year: year || undefined });
