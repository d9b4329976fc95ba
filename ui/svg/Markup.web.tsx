import { useCallback } from 'react';

import { remember } from '../../core/remember';
import type { MarkupProps } from './Markup';

/** The browser reads the markup many times faster than a script could, and copies a drawing faster than it reads it. */
const drawingOf = remember((markup: string) => document.createRange().createContextualFragment(markup));

export function Markup({ markup, ...style }: MarkupProps) {
  const draw = useCallback(
    (frame: HTMLElement | null) => frame?.replaceChildren(drawingOf(markup).cloneNode(true)),
    [markup],
  );
  return <div aria-hidden ref={draw} style={{ display: 'flex', flexShrink: 0, ...style }} />;
}
