import { useEffect } from 'react';

/** Has the browser ask for confirmation before its tab is closed or reloaded. */
export function useClosingGuard(isOn: boolean) {
  useEffect(() => {
    if (!isOn) return;
    const ask = (event: Event) => event.preventDefault();
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [isOn]);
}
