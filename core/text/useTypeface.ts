import { useEffect, useState } from 'react';

import { FONT_ASSETS } from './fontAssets';
import { setFontsReady } from './fonts';
import { loadFaces } from './loadFaces';

/** False while the app's typeface is on its way. Should it fail to come, the platform's own takes its place. */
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
