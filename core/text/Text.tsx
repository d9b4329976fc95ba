import type { ComponentProps } from 'react';
import { Text as PlatformText } from 'react-native';

import { alignStart } from '../platform/direction';
import { assertBrandStyleSheet } from '../theme/legacy';
import { MAX_FONT_SCALE, typeset } from './fonts';

assertBrandStyleSheet();

// A line that begins with a digit or a Latin letter would else stand at the opposite edge.
const atStart = { textAlign: alignStart } as const;

/** The text of the whole app: its typeface and size, at the side where Arabic begins. */
export function Text({ style, ...rest }: ComponentProps<typeof PlatformText>) {
  return <PlatformText maxFontSizeMultiplier={MAX_FONT_SCALE} {...rest} style={[atStart, style, typeset(style)]} />;
}
