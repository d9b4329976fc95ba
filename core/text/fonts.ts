import { Platform, type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { memoize } from '../memoize';

/** Styles give sizes for a denser typeface. The app's own must be a little larger to read as well. */
export const TEXT_SCALE = 1.12;

/** The most that the phone's own font size setting may enlarge text: beyond it, lines of a table no longer fit. */
export const MAX_FONT_SCALE = 1.3;

type FaceWeight = 400 | 500 | 600 | 700;
type FontVariant = 'sans' | 'display';

const FACES = {
  400: 'IBMPlexSansArabic_400Regular',
  500: 'IBMPlexSansArabic_500Medium',
  600: 'IBMPlexSansArabic_600SemiBold',
  700: 'IBMPlexSansArabic_700Bold',
} as const;

export const MONOSPACE = Platform.OS === 'ios' ? 'Menlo' : 'monospace';

let fontsReady = false;

export function setFontsReady(ready: boolean) {
  fontsReady = ready;
}

export const areFontsReady = () => fontsReady;

function faceWeight(weight: TextStyle['fontWeight']): FaceWeight {
  if (weight === 'bold') return 700;
  const value = weight === undefined || weight === 'normal' ? 400 : Number(weight);
  if (!Number.isFinite(value) || value < 450) return 400;
  if (value < 550) return 500;
  return value < 650 ? 600 : 700;
}

/** The face for a weight. Headings ask for "display": one family serves both for now. */
export const fontFor = (weight?: TextStyle['fontWeight'], _variant?: FontVariant) => FACES[faceWeight(weight)];

// A browser makes one class of a registered style, but writes any other style inline onto each element.
const registered = (style: TextStyle) => StyleSheet.create({ style }).style;

const weighted = memoize((weight: FaceWeight, face?: string) =>
  registered(face ? { fontFamily: face } : { fontWeight: `${weight}` }),
);

/** The style of a weight: its face, or the platform font's own weight when the faces could not be loaded. */
export const font = (weight: FaceWeight, _variant?: FontVariant) =>
  weighted(weight, fontsReady ? FACES[weight] : undefined);

/** The scaled size of a style, and the font for its weight unless the style names a family. */
export function typeset(style: StyleProp<TextStyle>) {
  const { fontSize, lineHeight, fontFamily, fontWeight } = StyleSheet.flatten(style) ?? {};
  return sized(fontSize, lineHeight, fontsReady && !fontFamily ? fontFor(fontWeight) : undefined);
}

const sized = memoize((fontSize?: number, lineHeight?: number, face?: string) =>
  registered({
    ...(typeof fontSize === 'number' && {
      fontSize: Math.round(fontSize * TEXT_SCALE * 2) / 2,
      ...(typeof lineHeight === 'number' && { lineHeight: Math.round(lineHeight * TEXT_SCALE) }),
    }),
    ...(face && { fontFamily: face, fontWeight: 'normal' }),
  }),
);
