import { useState } from 'react';

/** State that resets when its owner changes, such as a list's page number when the filter changes. */
export function useKeyedState<Value>(owner: string, initial: Value) {
  const [value, setValue] = useState(initial);
  const [current, setCurrent] = useState(owner);
  if (current !== owner) {
    setCurrent(owner);
    setValue(initial);
  }
  return [value, setValue] as const;
}
