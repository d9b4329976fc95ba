/*
 * Tests useCooldown with fake timers, moving the clock one second at a time.
 */
import { act, renderHook } from '@testing-library/react-native';

import { useCooldown } from './useCooldown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('counts down to 0 and no further, and again after a restart', () => {
  const { result } = renderHook(() => useCooldown(60));
  const passSeconds = (count: number) => {
    // Each second has its own `act`, so that React can stop the interval at 0 before the next
    // tick. A single jump of five seconds could tick below 0.
    for (let second = 0; second < count; second++) act(() => jest.advanceTimersByTime(1000));
  };
  passSeconds(59);
  expect(result.current.seconds).toBe(1);
  passSeconds(5);
  expect(result.current.seconds).toBe(0);
  act(result.current.restart);
  passSeconds(1);
  expect(result.current.seconds).toBe(59);
});
