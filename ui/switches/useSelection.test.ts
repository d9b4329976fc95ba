import { act, renderHook } from '@testing-library/react-native';

import { useSelection } from './useSelection';

test('a row that is replaced while it is picked is not selected any more', () => {
  const { result, rerender } = renderHook(
    ({ page, rows }: { page: string; rows: string[] }) => useSelection(page, rows),
    { initialProps: { page: '1', rows: ['a', 'b'] } },
  );
  act(() => result.current.toggle('a'));
  // The second page is asked for; the first one stays in sight until it comes.
  rerender({ page: '2', rows: ['a', 'b'] });
  expect(result.current.ids).toEqual([]);
  act(() => result.current.bar.onSelectAll());
  rerender({ page: '2', rows: ['b', 'c'] });
  expect(result.current.ids).toEqual(['b']);
  expect(result.current.bar.selectedCount).toBe(1);
});
