import { useState } from 'react';

/** A state that starts over as soon as what it belongs to changes: the page of a list that is filtered anew. */
export function useStateWithin<Value>(owner: string, initial: Value) {
  const [value, setValue] = useState(initial);
  const [current, setCurrent] = useState(owner);
  if (current !== owner) {
    setCurrent(owner);
    setValue(initial);
  }
  return [value, setValue] as const;
}
