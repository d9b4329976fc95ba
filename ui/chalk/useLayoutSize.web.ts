import { useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import type { LayoutSize } from './useLayoutSize';

/** What is drawn to the size of each element, and how to draw it for another one. */
const drawings = new WeakMap<Element, { size?: LayoutSize; draw: (size: LayoutSize) => void }>();

/**
 * One for all: it reports right after the page was laid out, when sizes cost nothing to read. What was measured for is
 * drawn at once, before anybody sees the page without it.
 */
const observer = new ResizeObserver((entries) => {
  const measured = entries.map(({ target }) => {
    const { offsetWidth: w, offsetHeight: h } = target as HTMLElement;
    return { drawing: drawings.get(target)!, w, h };
  });
  const misfits = measured.filter(
    // A screen that is covered by another one has no size, and comes back with its former one.
    ({ drawing: { size }, w, h }) => (w > 0 || h > 0) && (size?.w !== w || size.h !== h),
  );
  if (misfits.length === 0) return;
  flushSync(() =>
    misfits.forEach(({ drawing, w, h }) => {
      drawing.size = { w, h };
      drawing.draw(drawing.size);
    }),
  );
});

export function useLayoutSize() {
  const [size, setSize] = useState<LayoutSize | null>(null);
  const ref = useRef<any>(null);
  useLayoutEffect(() => {
    const element: HTMLElement = ref.current;
    drawings.set(element, { draw: setSize });
    observer.observe(element);
    return () => observer.unobserve(element);
  }, []);
  return [size, { ref }] as const;
}
