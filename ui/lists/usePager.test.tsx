/*
 * Runs usePager on hand-made query results, so nothing is fetched. Rerendering with other props
 * stands for an answer arriving or changing.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import { useState } from 'react';

import type { PagedList } from '../../core/http/records';
import { usePager } from './usePager';

/**
 * Without a page the data stays undefined, as after a failed load. Otherwise an empty list is
 * filled in, because usePager throws when the list is missing.
 */
const answer = (page?: Partial<PagedList<unknown>>, isPlaceholderData = false) =>
  ({ data: page && { data: [], ...page }, isPlaceholderData }) as unknown as UseQueryResult<PagedList<unknown>>;

test('when a deletion empties the last page, the one before is shown', () => {
  const { result, rerender } = renderHook(
    ({ total }: { total: number }) => {
      // Real state is needed here: the hook corrects the page while rendering, and the next render
      // must see the new number.
      const [page, setPage] = useState(2);
      return { page, ...usePager({ query: answer({ total }), page, setPage, pageSize: 50 }) };
    },
    { initialProps: { total: 51 } },
  );
  expect(result.current.range).toBe('51–51');
  // 50 / 50 leaves one page, so page 2 lies past the end and becomes 1.
  rerender({ total: 50 });
  expect(result.current).toMatchObject({ page: 1, range: '1–50', pager: null });
});

test('the page in sight stays the former one until the next has come, however few records the server sends a page', () => {
  const { result, rerender } = renderHook(
    ({ page, isWaiting }: { page: number; isWaiting: boolean }) =>
      usePager({ query: answer({ total: 51, limit: 20 }, isWaiting), page, setPage: jest.fn(), pageSize: 50 }),
    { initialProps: { page: 1, isWaiting: false } },
  );
  // The server's limit of 20 wins over the 50 asked for: 51 / 20 rounds up to 3 pages.
  expect(result.current).toMatchObject({ pageCount: 3, range: '1–20', shownPage: 1 });
  rerender({ page: 2, isWaiting: true });
  expect(result.current).toMatchObject({ range: '1–20', shownPage: 1 });
  rerender({ page: 2, isWaiting: false });
  expect(result.current).toMatchObject({ range: '21–40', shownPage: 2 });
});

test('a page that could not be read leaves the way back', () => {
  const pages = { query: answer(), page: 3, setPage: jest.fn(), pageSize: 50 };
  const { result } = renderHook(() => usePager(pages));
  expect(result.current.pager?.props).toMatchObject({ canPrev: true, canNext: false });
  expect(pages.setPage).not.toHaveBeenCalled();
});
