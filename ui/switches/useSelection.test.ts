/*
 * Takes the selection hook through a change of page and then a change of rows, checking which ids
 * remain selected.
 */
import { act, renderHook } from '@testing-library/react-native';

import { useSelection } from './useSelection';

test('only rows of the page and filter that was asked for can be selected, and only as long as they are there', () => {
  const { result, rerender } = renderHook(
    ({ page, rows, isPlaceholderData = false }: { page: string; rows: string[]; isPlaceholderData?: boolean }) =>
      useSelection(page, rows, { isPlaceholderData }),
    { initialProps: { page: '1', rows: ['a', 'b', 'c'] } },
  );
  act(() => result.current.toggle('a'));
  expect(result.current.ids).toEqual(['a']);
  // The second page is asked for; the first one stays in sight until it comes.
  rerender({ page: '2', rows: ['a', 'b', 'c'], isPlaceholderData: true });
  // Placeholder rows aren't selectable: this stores an empty list, and the toggle below returns
  // before adding "b".
  act(() => result.current.bar.onSelectAll());
  act(() => result.current.toggle('b'));
  rerender({ page: '2', rows: ['b', 'c'] });
  expect(result.current.ids).toEqual([]);

  act(() => result.current.bar.onSelectAll());
  // Of the picked "b" and "c" only "c" is still there, and "d" was never picked.
  rerender({ page: '2', rows: ['c', 'd'] });
  expect(result.current.ids).toEqual(['c']);
  expect(result.current.bar.selectedCount).toBe(1);
});
