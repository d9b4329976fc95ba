import { useSyncExternalStore } from 'react';

import { lateFace } from '../../core/text/lateFace';
import { theme } from '../../core/theme/engine';
import type { IoniconProps } from './Ionicon';
import outlines from './outlines.json';

const FAMILY = 'Ionicons';

const face = lateFace(FAMILY, '/fonts/Ionicons.40ed6281.woff2');

/** If the font fails to load, the library's own component shows empty boxes from then on. `lateFace` retries. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  const here = useSyncExternalStore(face.onArrival, face.isHere);
  const font = `${size}px ${FAMILY}`;
  return (
    // Positioned, because it would otherwise be painted behind a filled circle that is.
    <div aria-hidden style={{ position: 'relative', flexShrink: 0, font, color: here ? color : 'transparent' }}>
      {String.fromCodePoint(outlines[name])}
    </div>
  );
}
