import { useEffect, useRef } from 'react';

/** When a focused button is removed, the browser drops the focus. The group that replaces it focuses its own button. */
export function useInheritedFocus() {
  const group = useRef<HTMLElement>(null);
  useEffect(() => {
    if (document.activeElement !== document.body) return;
    group.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
  }, []);
  return group;
}
