/*
 * Combines the search, the filters and the page number into one query and derives from its result
 * what a list of students shows: rows, pager, summary and whether it is empty.
 */
import { useState } from 'react';

import { useKeyedState } from '../../../../core/useKeyedState';
import { usePager } from '../../../../ui/lists';
import { useAdminStudents } from '../../queries';

const PAGE_SIZE = 50;

export type StudentListFilter = { sectionId: string | null; status: 'ALL' | 'ACTIVE' | 'INACTIVE' };

/** The search, the filters and the pages of the list of students. */
export function useStudentPages() {
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<StudentListFilter>({ sectionId: null, status: 'ALL' });
  // The page number is tied to this key, so that a new search or filter starts at page 1 instead
  // of staying on, say, page 4 of a list that may now be shorter.
  const filterKey = JSON.stringify([search, filter]);
  const [page, setPage] = useKeyedState(filterKey, 1);

  const list = useAdminStudents({
    search: search.trim() || undefined,
    sectionId: filter.sectionId ?? undefined,
    status: filter.status === 'ALL' ? undefined : filter.status,
    page,
    limit: PAGE_SIZE,
  });
  const { total, range, pager, shownPage } = usePager({ query: list, page, setPage, pageSize: PAGE_SIZE });

  return {
    search,
    setSearch,
    filter,
    // Merges into the latest filter, so two calls in a row, one for the section and one for the
    // status, both take effect.
    changeFilter: (change: Partial<StudentListFilter>) => setFilter((others) => ({ ...others, ...change })),
    list,
    students: list.data?.data ?? [],
    isEmpty: total === 0,
    summary: range ? `${range} من ${total} طالباً` : total === 0 ? 'لا طلاب' : undefined,
    pager,
    shownPage,
    /** Different for each page and filter. */
    viewKey: `${filterKey} ${page}`,
  };
}
