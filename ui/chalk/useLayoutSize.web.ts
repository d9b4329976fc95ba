import { useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import type { LayoutSize } from './useLayoutSize';

const listeners = new WeakMap<Element, (size: LayoutSize) => void>();

/**
 * One for all: it reports right after the page was laid out, when sizes cost nothing to read. What was measured for is
 * drawn at once, before anybody sees the page without it.
 */
const observer = new ResizeObserver((entries) => {
  const sizes = entries.map(({ target }) => {
    const { offsetWidth: w, offsetHeight: h } = target as HTMLElement;
    return { target, size: { w, h } };
  });
  flushSync(() => sizes.forEach(({ target, size }) => listeners.get(target)?.(size)));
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
