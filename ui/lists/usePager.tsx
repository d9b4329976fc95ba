import type { UseQueryResult } from '@tanstack/react-query';

import { Pager } from '../board';

interface Pages {
  /** The query of one page, with the previous page as its placeholder data. */
  query: UseQueryResult<{ total: number }>;
  page: number;
  setPage: (page: number) => void;
  pageSize: number;
}

/** The pager under a paginated list, and the range of rows on the current page. */
export function usePager({ query, page, setPage, pageSize }: Pages) {
  const total = query.data?.total;
  // When a page fails to load, the pager must still lead back to the earlier ones.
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
