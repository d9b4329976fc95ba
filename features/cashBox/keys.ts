import type { QueryKey } from '@tanstack/react-query';

import { cacheRoots } from '../../core/writes/cacheRoots';
import type { CashRange } from '../../core/money';
import type { CashEntryParams } from './records';

export const keyOf = (...parts: unknown[]): QueryKey => [...cacheRoots.finance, ...parts.map((part) => part ?? null)];

/**
 * The query key of one record, or without an id the prefix of all records of this kind, for invalidating them together.
 */
export const oneOf = (kind: string, id?: string) => (id ? keyOf(kind, id) : keyOf(kind));

export const cashKeys = {
  allCollections: keyOf('collections'),
  collections: ({ from, to }: CashRange = {}) => keyOf('collections', from, to),
  allMonthly: keyOf('collections-monthly'),
  monthly: (year?: number) => keyOf('collections-monthly', year),
  allCashEntries: keyOf('cash-entries'),
  cashEntries: ({ direction, source, category, method, from, to, page = 1 }: CashEntryParams) =>
    keyOf('cash-entries', direction, source, category, method, from, to, page),
  allCashSummaries: keyOf('cash-summary'),
  cashSummary: ({ from, to }: CashRange) => keyOf('cash-summary', from, to),
  cashEntry: (id?: string) => oneOf('cash-entry', id),
};

/** The queries to invalidate after each change to the cash box. */
export const cashBox: QueryKey[] = [
  cashKeys.allCashEntries,
  cashKeys.cashEntry(),
  cashKeys.allCashSummaries,
  cashKeys.allCollections,
];
