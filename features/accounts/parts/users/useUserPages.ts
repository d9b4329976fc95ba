/*
 * Keeps the search text and the filters of a paged account list and derives the query, the pager
 * and the summary from them. The term from useSearchTerm, not the raw text, goes into the query
 * and into the key that the page number is tied to.
 */
import { useState } from 'react';

import type { Role } from '../../../../core/session/records';
import { useSearchTerm } from '../../../../core/useSearchTerm';
import { useKeyedState } from '../../../../core/useKeyedState';
import { usePager } from '../../../../ui/lists';
import { useUsers } from '../../queries';
import type { UserFilter } from './UserFilters';

const PAGE_SIZE = 50;

/** The search, the filters and the pages of the list of accounts. */
export function useUserPages(initialRole: Role | null) {
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<UserFilter>({ role: initialRole, scope: 'current' });
  const term = useSearchTerm(search);
  // A string, since the filter is a new object after each change: equal contents give an equal
  // key, such as ["ali",{"role":null,"scope":"current"}].
  const filterKey = JSON.stringify([term, filter]);
  const [page, setPage] = useKeyedState(filterKey, 1);

  const list = useUsers({ search: term, role: filter.role ?? undefined, scope: filter.scope, page, limit: PAGE_SIZE });
  const { total, range, pager, shownPage } = usePager({ query: list, page, setPage, pageSize: PAGE_SIZE });

  return {
    search,
    setSearch,
    filter,
    // Merges into the latest filter, so callers pass just the changed part.
    changeFilter: (change: Partial<UserFilter>) => setFilter((others) => ({ ...others, ...change })),
    isFiltered: !!term || !!filter.role || filter.scope !== 'current',
    list,
    accounts: list.data?.data ?? [],
    summary: range ? `${range} من ${total} حساباً` : total === 0 ? 'لا مستخدمين' : undefined,
    pager,
    shownPage,
    /** Different for each page and filter. */
    viewKey: `${filterKey} ${page}`,
  };
}
