import type { InfiniteData } from '@tanstack/react-query';

import type { PagedList } from './records';

/** The part of an endless query that is the same for every list which comes in pages. */
export const endlessPages = <T>(fetchPage: (page: number) => Promise<PagedList<T>>) => ({
  queryFn: ({ pageParam }: { pageParam: number }) => fetchPage(pageParam),
  initialPageParam: 1,
  getNextPageParam: ({ page, limit, total }: PagedList<T>) => (page * limit < total ? page + 1 : undefined),
});

/** The records of all pages. One added meanwhile pushes another onto the next page, which then brings it again. */
export const recordsOf = <T extends { id: string }>(pages: InfiniteData<PagedList<T>> | undefined): T[] => [
  ...new Map(pages?.pages.flatMap(({ data }) => data).map((record) => [record.id, record])).values(),
];
