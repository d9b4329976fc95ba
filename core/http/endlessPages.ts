import type { InfiniteData } from '@tanstack/react-query';

import type { PagedList } from './records';

/** The options that all infinite queries over paginated lists share. */
export const endlessPages = <Page extends PagedList<unknown>>(fetchPage: (page: number) => Promise<Page>) => ({
  queryFn: ({ pageParam }: { pageParam: number }) => fetchPage(pageParam),
  initialPageParam: 1,
  getNextPageParam: ({ total, limit }: PagedList<unknown>, [first]: PagedList<unknown>[], page: number) =>
    page * (limit ?? first!.data.length) < total ? page + 1 : undefined,
});

type Pages<Row> = InfiniteData<PagedList<Row>> | undefined;

/** The records of all pages, deduplicated: a record added between two fetches shifts another onto the next page too. */
export const recordsOf = <Row>(pages: Pages<Row>, keyOf: (row: Row) => string): Row[] => [
  ...new Map(pages?.pages.flatMap(({ data }) => data).map((row) => [keyOf(row), row])).values(),
];
