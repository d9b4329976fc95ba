import { useEffect, useState } from 'react';

/** What is typed into a search field, without the blanks around it, as soon as the typing has paused. */
export function useSearchTerm(text: string, pauseMs = 400) {
  const [term, setTerm] = useState(() => text.trim());
  useEffect(() => {
    const timer = setTimeout(() => setTerm(text.trim()), pauseMs);
    return () => clearTimeout(timer);
  }, [text, pauseMs]);
  return term;
}
