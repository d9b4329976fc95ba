import { useEffect, useState } from 'react';

const NOTICED_MS = 400;

/** Whether something has been so for long enough to say it: what comes and goes at each letter of a search would flicker. */
export function useLasting(isSo = false) {
  const [lasts, setLasts] = useState(false);
  useEffect(() => {
    if (!isSo) return;
    const timer = setTimeout(() => setLasts(true), NOTICED_MS);
    return () => {
      clearTimeout(timer);
      setLasts(false);
    };
  }, [isSo]);
  return isSo && lasts;
}
