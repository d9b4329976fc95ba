import { useCallback } from 'react';

import { memoize } from '../../core/memoize';
import type { MarkupProps } from './Markup';

/** The browser parses markup many times faster than a script could, and cloning a parsed drawing is faster still. */
const drawingOf = memoize((markup: string) => document.createRange().createContextualFragment(markup));

export function Markup({ markup, ...style }: MarkupProps) {
  const draw = useCallback(
    (frame: HTMLElement | null) => frame?.replaceChildren(drawingOf(markup).cloneNode(true)),
    [markup],
  );
  // Positioned, because it would otherwise be painted behind a filled circle that is.
  return <div aria-hidden ref={draw} style={{ position: 'relative', display: 'flex', flexShrink: 0, ...style }} />;
}
