/*
 * Runs the hook against the mock of the phone's secure store, whose values the tests seed and read
 * directly. Each mount reads the store afresh, so a second one stands for the next start of the
 * app.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { phone } from './testing';
import { usePersistedState } from './usePersistedState';

beforeEach(() => phone.values.clear());

const parse = (stored: unknown) => (typeof stored === 'string' ? stored : null);
const remember = (key: string | null) => renderHook(() => usePersistedState(key, 'start', parse)).result;

it('finds again what was chosen', async () => {
  const first = remember('key');
  act(() => first.current[1]('chosen'));
  // The setter doesn't wait for its write, so the second hook may only be mounted once the value
  // has arrived.
  await waitFor(() => expect(phone.values.get('key')).toBe('"chosen"'));
  const next = remember('key');
  await waitFor(() => expect(next.current[0]).toBe('chosen'));
});

it('keeps a choice that was made before the remembered one arrived', async () => {
  phone.values.set('key', '"remembered"');
  const state = remember('key');
  act(() => state.current[1]('chosen'));
  await waitFor(() => expect(state.current[2]).toBe(true));
  expect(state.current[0]).toBe('chosen');
  expect(phone.values.get('key')).toBe('"chosen"');
});

// The first text makes `JSON.parse` throw; the second parses to a number, which `parse` turns into
// null.
it.each(['{ no json', '7'])('starts anew from %s', async (stored) => {
  phone.values.set('key', stored);
  const state = remember('key');
  await waitFor(() => expect(state.current[2]).toBe(true));
  expect(state.current[0]).toBe('start');
});
