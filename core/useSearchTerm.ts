import { useEffect, useState } from 'react';

/** The trimmed text of a search field, debounced. */
export function useSearchTerm(text: string, pauseMs = 400) {
  const [term, setTerm] = useState(() => text.trim());
  useEffect(() => {
    const timer = setTimeout(() => setTerm(text.trim()), pauseMs);
    return () => clearTimeout(timer);
  }, [text, pauseMs]);
  return term;
}
