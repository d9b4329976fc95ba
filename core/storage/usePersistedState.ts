import { useEffect, useRef, useState } from 'react';

import { getItem, setItem } from './secureStorage';

/**
 * A state that is remembered on the phone under its key, if it has one. What is chosen before the remembered value has
 * been read wins. `parse` checks that value, and gives null for one that can't be used.
 */
export function usePersistedState<Value>(key: string | null, initial: Value, parse: (stored: unknown) => Value | null) {
  const [value, setValue] = useState(initial);
  const [loaded, setLoaded] = useState(key === null);
  const chosen = useRef(false);
  const parser = useRef(parse);

  useEffect(() => {
    let isCurrent = true;
    const read = async () => {
      const text = key && (await getItem(key));
      const stored = text ? parser.current(JSON.parse(text)) : null;
      if (isCurrent && !chosen.current && stored !== null) setValue(stored);
    };
    // Nothing that can be read is the same as nothing remembered.
    read()
      .catch(() => {})
      .finally(() => isCurrent && setLoaded(true));
    return () => {
      isCurrent = false;
    };
  }, [key]);

  const choose = (next: Value) => {
    chosen.current = true;
    setValue(next);
    if (key) setItem(key, JSON.stringify(next)).catch(() => {});
  };
  return [value, choose, loaded] as const;
}
