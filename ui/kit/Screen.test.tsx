/*
 * Checks that `ScrollingPage` ignores a second pull while the first is still being read.
 */
import { act, render, screen } from '@testing-library/react-native';
import { RefreshControl, Text } from 'react-native';

import { ScrollingPage } from './Screen';

test('a page that is pulled twice is read once, and shows until then that it is being read', async () => {
  let arrive = () => {};
  const read = jest.fn(() => new Promise<void>((resolve) => (arrive = resolve)));
  render(
    <ScrollingPage onRefresh={read}>
      <Text>علامات الفصل</Text>
    </ScrollingPage>,
  );
  // Both pulls call the same handler, before a new render could replace it.
  const { props } = screen.UNSAFE_getByType(RefreshControl);
  const isRefreshing = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;
  act(() => [1, 2].forEach(() => props.onRefresh()));
  expect(read).toHaveBeenCalledTimes(1);
  expect(isRefreshing()).toBe(true);
  // The awaited `act` lets the promise's follow-up work run before the indicator is checked.
  await act(async () => arrive());
  expect(isRefreshing()).toBe(false);
});
