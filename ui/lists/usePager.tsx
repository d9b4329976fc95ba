import type { UseQueryResult } from '@tanstack/react-query';

import { Pager } from '../board';

interface Pages {
  /** One page of the list; the one before stays in sight while it loads. */
  query: UseQueryResult<{ total: number }>;
  page: number;
  setPage: (page: number) => void;
  pageSize: number;
}

/** The foot of a list that is read one page at a time, and which of all its rows are in sight. */
export function usePager({ query, page, setPage, pageSize }: Pages) {
  const total = query.data?.total;
  // A page that can't be read keeps the way back to those before it.
  const pageCount = total === undefined ? page : Math.max(1, Math.ceil(total / pageSize));
  // The last page goes when the last records on it are deleted.
  if (query.data && !query.isPlaceholderData && page > pageCount) setPage(pageCount);

  return {
    total,
    pageCount,
    /** Only with rows in sight: "51–100". */
    range: total ? `${(page - 1) * pageSize + 1}–${Math.min(page * pageSize, total)}` : undefined,
    pager:
      pageCount > 1 ? (
        <Pager
          page={page}
          totalPages={pageCount}
          onPrev={() => setPage(page - 1)}
          onNext={() => setPage(page + 1)}
          canPrev={page > 1 && !query.isFetching}
          canNext={page < pageCount && !query.isFetching}
        />
      ) : null,
  };
}
