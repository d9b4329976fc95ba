import { useSyncExternalStore } from 'react';

import { loadFontWithRetry } from '../../core/text/loadFontWithRetry';
import { theme } from '../../core/theme/engine';
import type { IoniconProps } from './Ionicon';
import outlines from './outlines.json';

const FAMILY = 'Ionicons';

const iconFont = loadFontWithRetry(FAMILY, '/fonts/Ionicons.40ed6281.woff2');

/** If the font fails to load once, the library's own component shows empty boxes from then on. This one retries. */
export function Ionicon({ name, size = 20, color = theme().ink }: IoniconProps) {
  const isLoaded = useSyncExternalStore(iconFont.subscribe, iconFont.isLoaded);
  const font = `${size}px ${FAMILY}`;
  return (
    // Positioned, because it would otherwise be painted behind a filled circle that is.
    <div aria-hidden style={{ position: 'relative', flexShrink: 0, font, color: isLoaded ? color : 'transparent' }}>
      {String.fromCodePoint(outlines[name])}
    </div>
  );
}
