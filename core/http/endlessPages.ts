import type { InfiniteData } from '@tanstack/react-query';

import type { PagedList } from './records';

/** The part of an endless query that is the same for every list which comes in pages. */
export const endlessPages = <Page extends PagedList<unknown>>(fetchPage: (page: number) => Promise<Page>) => ({
  queryFn: ({ pageParam }: { pageParam: number }) => fetchPage(pageParam),
  initialPageParam: 1,
  getNextPageParam: ({ page, limit, total }: PagedList<unknown>) => (page * limit < total ? page + 1 : undefined),
});

type Pages<Row> = InfiniteData<PagedList<Row>> | undefined;

/** The records of all pages. One added meanwhile pushes another onto the next page, which then brings it again. */
export const recordsOf = <Row>(pages: Pages<Row>, keyOf: (row: Row) => string): Row[] => [
  ...new Map(pages?.pages.flatMap(({ data }) => data).map((row) => [keyOf(row), row])).values(),
];
