import { useEffect, useRef } from 'react';

/** For a group of buttons that takes the place of another one: the focus that went away with those falls to it. */
export function useFocusHeir() {
  const group = useRef<HTMLElement>(null);
  useEffect(() => {
    if (document.activeElement !== document.body) return;
    group.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
  }, []);
  return group;
}
