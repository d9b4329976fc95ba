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
  // A screen that is covered by another one has no size, and comes back with its former one.
  const shown = sizes.filter(({ size: { w, h } }) => w > 0 || h > 0);
  if (shown.length > 0) flushSync(() => shown.forEach(({ target, size }) => listeners.get(target)?.(size)));
});

const lastSizes = new Map<string, LayoutSize>();

export function useLayoutSize(thing?: string) {
  const [size, setSize] = useState(() => (thing && lastSizes.get(thing)) || null);
  const ref = useRef<any>(null);
  useLayoutEffect(() => {
    const element: HTMLElement = ref.current;
    listeners.set(element, (next) => {
      if (thing) lastSizes.set(thing, next);
      setSize((held) => (held?.w === next.w && held.h === next.h ? held : next));
    });
    observer.observe(element);
    return () => observer.unobserve(element);
  }, [thing]);
  return [size, { ref }] as const;
}
