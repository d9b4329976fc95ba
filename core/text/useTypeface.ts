import { useEffect, useState } from 'react';

import { FONT_ASSETS } from './fontAssets';
import { setFontsReady } from './fonts';
import { loadFaces } from './loadFaces';

/** False while the app's fonts load. If they fail to load, the platform's font takes their place. */
export function useTypeface() {
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    loadFaces(FONT_ASSETS)
      .then(
        () => setFontsReady(true),
        () => undefined,
      )
      .finally(() => setSettled(true));
  }, []);
  return settled;
}
