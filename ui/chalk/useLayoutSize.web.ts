import { useLayoutEffect, useRef, useState } from 'react';

import type { LayoutSize } from './useLayoutSize';

const listeners = new WeakMap<Element, (size: LayoutSize) => void>();

/** One for all: it reports right after the page was laid out, when sizes cost nothing to read. */
const observer = new ResizeObserver((entries) => {
  for (const { target } of entries) {
    const { offsetWidth: w, offsetHeight: h } = target as HTMLElement;
    listeners.get(target)?.({ w, h });
  }
});

export function useLayoutSize() {
  const [size, setSize] = useState<LayoutSize | null>(null);
  const ref = useRef<any>(null);
  useLayoutEffect(() => {
    const element: HTMLElement = ref.current;
    listeners.set(element, (next) => setSize((held) => (held?.w === next.w && held.h === next.h ? held : next)));
    observer.observe(element);
    return () => observer.unobserve(element);
  }, []);
  return [size, { ref }] as const;
}
