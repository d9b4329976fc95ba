import type { UseQueryResult } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react-native';
import { useState } from 'react';

import { usePager } from './usePager';

const answer = (total?: number) =>
  ({ data: total === undefined ? undefined : { total } }) as UseQueryResult<{ total: number }>;

test('when a deletion empties the last page, the one before is shown', () => {
  const { result, rerender } = renderHook(
    ({ total }: { total: number }) => {
      const [page, setPage] = useState(2);
      return { page, ...usePager({ query: answer(total), page, setPage, pageSize: 50 }) };
    },
    { initialProps: { total: 51 } },
  );
  expect(result.current.range).toBe('51–51');
  rerender({ total: 50 });
  expect(result.current).toMatchObject({ page: 1, range: '1–50', pager: null });
});

test('a page that could not be read leaves the way back', () => {
  const pages = { query: answer(), page: 3, setPage: jest.fn(), pageSize: 50 };
  const { result } = renderHook(() => usePager(pages));
  expect(result.current.pager?.props).toMatchObject({ canPrev: true, canNext: false });
  expect(pages.setPage).not.toHaveBeenCalled();
});
