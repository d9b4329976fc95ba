const descriptors = {
  unicodeRange: 'U+1F1E6-1F1FF',
  // As large as the flag that is a drawing of ours.
  sizeAdjust: '132%',
};
const flags = new FontFace('CountryFlags', 'url(/fonts/CountryFlags.woff2)', descriptors);

// Most browsers on computers have no flags among their emojis. The file is fetched when the first flag is drawn.
(document.fonts as unknown as Set<FontFace>).add(flags);

export const flagFace = { fontFamily: flags.family };
