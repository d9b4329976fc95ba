import { useState } from 'react';

import type { Role } from '../../../../core/session/records';
import { useSearchTerm } from '../../../../core/useSearchTerm';
import { useStateWithin } from '../../../../core/useStateWithin';
import { useUsers } from '../../queries';
import type { UserFilter } from './UserFilters';

const PAGE_SIZE = 50;

/** The accounts that are searched and filtered for, page by page. */
export function useUserPages(initialRole: Role | null) {
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<UserFilter>({ role: initialRole, scope: 'current' });
  const term = useSearchTerm(search);
  const filterKey = JSON.stringify([term, filter]);
  const [page, setPage] = useStateWithin(filterKey, 1);

  const list = useUsers({ search: term, role: filter.role ?? undefined, scope: filter.scope, page, limit: PAGE_SIZE });
  const { data: accounts = [], total } = list.data ?? {};
  const pageCount = Math.max(1, Math.ceil((total ?? 0) / PAGE_SIZE));
  // The last page goes when the last accounts on it are deleted.
  if (list.data && !list.isPlaceholderData && page > pageCount) setPage(pageCount);

  return {
    search,
    setSearch,
    filter,
    changeFilter: (change: Partial<UserFilter>) => setFilter((others) => ({ ...others, ...change })),
    isFiltered: !!term || !!filter.role || filter.scope !== 'current',
    list,
    accounts,
    summary: total === undefined ? undefined : rangeOf(page, total),
    page,
    setPage,
    pageCount,
    /** Another one for each page of each filter. */
    viewKey: `${filterKey} ${page}`,
  };
}

function rangeOf(page: number, total: number) {
  if (total === 0) return 'لا مستخدمين';
  return `${(page - 1) * PAGE_SIZE + 1}–${Math.min(page * PAGE_SIZE, total)} من ${total} حساباً`;
}
