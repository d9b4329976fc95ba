import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import type { LayoutSize } from './useLayoutSize';

/** The size that each element is drawn for, and how to draw it for another one. */
const drawings = new WeakMap<Element, { drawnFor: RefObject<LayoutSize | null>; fit: (size: LayoutSize) => void }>();

/**
 * One for all: it reports right after the page was laid out, when sizes cost nothing to read. What was measured for is
 * drawn at once, before anybody sees the page without it.
 */
const observer = new ResizeObserver((entries) => {
  const sizes = entries.map(({ target }) => {
    const { offsetWidth: w, offsetHeight: h } = target as HTMLElement;
    return { drawing: drawings.get(target)!, w, h };
  });
  const misfits = sizes.filter(
    // A screen that is covered by another one has no size, and comes back with its former one.
    ({ drawing, w, h }) => (w > 0 || h > 0) && (drawing.drawnFor.current?.w !== w || drawing.drawnFor.current.h !== h),
  );
  if (misfits.length > 0) flushSync(() => misfits.forEach(({ drawing, w, h }) => drawing.fit({ w, h })));
});

const lastSizes = new Map<string, LayoutSize>();

export function useLayoutSize(thing?: string) {
  const [size, setSize] = useState(() => (thing && lastSizes.get(thing)) || null);
  const ref = useRef<any>(null);
  const drawnFor = useRef(size);
  useLayoutEffect(() => {
    const element: HTMLElement = ref.current;
    const fit = (next: LayoutSize) => {
      drawnFor.current = next;
      if (thing) lastSizes.set(thing, next);
      setSize(next);
    };
    drawings.set(element, { drawnFor, fit });
    observer.observe(element);
    return () => observer.unobserve(element);
  }, [thing]);
  return [size, { ref }] as const;
}
