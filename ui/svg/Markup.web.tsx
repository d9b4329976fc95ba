import { useCallback } from 'react';

import { memoize } from '../../core/memoize';
import type { MarkupProps } from './Markup';

/** The browser reads the markup many times faster than a script could, and copies a drawing faster than it reads it. */
const drawingOf = memoize((markup: string) => document.createRange().createContextualFragment(markup));

export function Markup({ markup, ...style }: MarkupProps) {
  const draw = useCallback(
    (frame: HTMLElement | null) => frame?.replaceChildren(drawingOf(markup).cloneNode(true)),
    [markup],
  );
  // Without a position of its own it would lie behind a filled circle that has one.
  return <div aria-hidden ref={draw} style={{ position: 'relative', display: 'flex', flexShrink: 0, ...style }} />;
}
