import { useSyncExternalStore } from 'react';

import { lateFace } from '../../core/text/lateFace';
import { theme } from '../../core/theme/engine';
import type { IoniconProps } from './Ionicon';
import outlines from './outlines.json';

const FAMILY = 'Ionicons';

const face = lateFace(FAMILY, '/fonts/Ionicons.40ed6281.woff2');

/** The library's own icons stay empty boxes where the line was down when their font was first needed. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  const here = useSyncExternalStore(face.onArrival, face.isHere);
  const font = `${size}px ${FAMILY}`;
  return (
    // Without a position of its own it would lie behind a filled circle that has one.
    <div aria-hidden style={{ position: 'relative', flexShrink: 0, font, color: here ? color : 'transparent' }}>
      {String.fromCodePoint(outlines[name])}
    </div>
  );
}
