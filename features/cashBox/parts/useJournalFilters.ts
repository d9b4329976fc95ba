import { useState } from 'react';

import { formatDate, type YmdDate } from '../../../core/dates';
import type { CashCategory, CashDirection, CashMethod, CashSource } from '../records';
import type { PeriodKey } from '../rules';
import { cashCategoryMeta, cashMethodLabel, DIRECTION_META, SOURCE_FILTERS } from '../words';

export type Filters = {
  direction?: CashDirection;
  source?: CashSource;
  category?: CashCategory;
  method?: CashMethod;
  /** The day selected in the chart. */
  day?: YmdDate;
};

/** The journal's period, filters and page. Changing a filter returns to the first page. */
export function useJournalFilters() {
  const [state, setState] = useState({ period: 'month' as PeriodKey, filters: {} as Filters, page: 1 });
  const { filters } = state;
  const narrow = (change: Filters) =>
    setState((held) => ({ ...held, filters: { ...held.filters, ...change }, page: 1 }));
  return {
    ...state,
    isActive: Object.values(filters).some(Boolean),
    setPage: (page: number) => setState((held) => ({ ...held, page })),
    setPeriod: (period: PeriodKey) =>
      setState((held) => ({ period, filters: { ...held.filters, day: undefined }, page: 1 })),
    narrow,
    /** Income and expenses have different categories, so the chosen category is cleared. */
    setDirection: (direction?: CashDirection) => narrow({ direction, category: undefined }),
    /** Filters by the line's source and direction. Pressing the same line again removes the filter. */
    toggleLine: (line: { source: CashSource; direction: CashDirection }) => {
      const { source, direction } = isLine(filters, line) ? ({} as Filters) : line;
      narrow({ source, direction, category: undefined });
    },
    clear: () => setState((held) => ({ ...held, filters: {}, page: 1 })),
  };
}

export type Journal = ReturnType<typeof useJournalFilters>;

export const isLine = (filters: Filters, { source, direction }: { source: CashSource; direction: CashDirection }) =>
  filters.source === source && filters.direction === direction;

/** "صادر · يدوي · إيجار" */
export const filterText = ({ direction, source, category, method, day }: Filters) =>
  [
    direction && DIRECTION_META[direction].label,
    source && SOURCE_FILTERS.find(({ key }) => key === source)?.label,
    category && cashCategoryMeta(category).label,
    method && cashMethodLabel(method),
    day && formatDate(day),
  ]
    .filter(Boolean)
    .join(' · ');
