import { useEffect, useRef, useState } from 'react';

import { getItem, setItem } from './secureStorage';

/**
 * State that is persisted under its key, unless the key is null. A value set before the stored one has been read wins.
 * `parse` validates the stored value and returns null for an invalid one.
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
    // An unreadable value counts as none.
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
