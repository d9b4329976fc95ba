import { loadFontWithRetry } from '../../core/text/loadFontWithRetry';

const FAMILY = 'CountryFlags';

// Most desktop browsers have no flag emojis.
loadFontWithRetry(FAMILY, '/fonts/CountryFlags.9f04f144.woff2', {
  unicodeRange: 'U+1F1E6-1F1FF',
  // Matches the size of the Syrian flag, which the app draws itself.
  sizeAdjust: '132%',
} as FontFaceDescriptors);

export const flagFace = { fontFamily: FAMILY };
