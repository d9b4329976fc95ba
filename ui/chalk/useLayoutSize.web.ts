import { useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import type { LayoutSize } from './useLayoutSize';

/** The size that each observed element was last rendered for, and the state setter that re-renders it for a new one. */
const drawings = new WeakMap<Element, { size?: LayoutSize; draw: (size: LayoutSize) => void }>();

/**
 * A single observer for all elements. It reports right after layout, when reading sizes forces no reflow. `flushSync`
 * re-renders before the browser paints, so the page never shows without its drawings.
 */
const observer = new ResizeObserver((entries) => {
  const measured = entries.map(({ target }) => {
    const { offsetWidth: w, offsetHeight: h } = target as HTMLElement;
    return { drawing: drawings.get(target)!, w, h };
  });
  const misfits = measured.filter(
    // Covered screens are hidden and report a size of 0. They keep their drawings, because they usually return with the
    // same size.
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
