import { useEffect } from 'react';

/** Lets the browser ask before its tab is closed or loaded anew. */
export function useClosingGuard(isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    const ask = (event: Event) => event.preventDefault();
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [isOn]);
}
