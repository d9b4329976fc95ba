import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

import type { PagedList } from '../../core/http/records';
import { Pager } from '../board';

interface Pages {
  /** The query of one page, with the previous page as its placeholder data. */
  query: UseQueryResult<PagedList<unknown>>;
  page: number;
  setPage: (page: number) => void;
  /** As it was asked for. */
  pageSize: number;
}

/** The pager under a paginated list, and the range of rows on the current page. */
export function usePager({ query, page, setPage, pageSize }: Pages) {
  const { total, limit = pageSize } = query.data ?? {};
  // Screens would show a missing list as an empty one.
  if (query.data && !query.data.data) throw new Error('The page has no list.');
  // When a page fails to load, the pager must still lead back to the earlier ones.
  const pageCount = total === undefined ? page : Math.max(1, Math.ceil(total / limit));
  // The last page goes when the last records on it are deleted.
  if (query.data && !query.isPlaceholderData && page > pageCount) setPage(pageCount);
  const [shownPage, setShownPage] = useState(page);
  if (!query.isPlaceholderData && shownPage !== page) setShownPage(page);

  return {
    total,
    pageCount,
    /** The page whose rows are in sight, until those of `page` have come. */
    shownPage,
    /** Of the rows in sight, if there are any: "51–100". */
    range: total ? `${(shownPage - 1) * limit + 1}–${Math.min(shownPage * limit, total)}` : undefined,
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
