import { lateFace } from '../../core/text/lateFace';

const FAMILY = 'CountryFlags';

// Most browsers on computers have no flags among their emojis.
lateFace(FAMILY, '/fonts/CountryFlags.9f04f144.woff2', {
  unicodeRange: 'U+1F1E6-1F1FF',
  // As large as the flag that is a drawing of ours.
  sizeAdjust: '132%',
} as FontFaceDescriptors);

export const flagFace = { fontFamily: FAMILY };
