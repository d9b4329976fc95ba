/*
 * Checks that `useForm` drops the message of a failed send when the next submit is stopped by a
 * rule.
 */
import { act, renderHook } from '@testing-library/react-native';

import { atLeast } from './formRules';
import { useForm } from './useForm';

test('what the last try failed for is gone once the next one breaks a rule', async () => {
  const { result } = renderHook(() =>
    useForm({
      rules: { name: { rules: [atLeast(1, 'Who is it?')] } },
      initial: { name: 'Salam' },
      // Fails each time it is called, so a null failure at the end shows that the second submit
      // never reached it.
      send: () => Promise.reject(new Error()),
      failureText: () => 'There is one already',
    }),
  );
  await act(() => result.current.submit());
  expect(result.current.failure).toBe('There is one already');
  act(() => result.current.fill('name', ''));
  await act(() => result.current.submit());
  expect(result.current).toMatchObject({ failure: null, errors: { name: 'Who is it?' } });
});
