import { Text as PlatformText } from 'react-native';

import { alignStart } from '../platform/direction';
import { assertBrandStyleSheet } from '../theme/legacy';
import { MAX_FONT_SCALE, typeset } from './fonts';
import type { TextProps } from './textProps';

assertBrandStyleSheet();

// A line that begins with a digit or a Latin letter would else stand at the opposite edge.
const atStart = { textAlign: alignStart } as const;

const LIVE = { alert: 'assertive', status: 'polite' } as const;

/** The text of the whole app: its typeface and size, at the side where Arabic begins. */
export function Text({ style, role, onPress, 'aria-live': live, ...rest }: TextProps) {
  return (
    <PlatformText
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      role={role}
      accessibilityLiveRegion={live ?? (role === 'alert' || role === 'status' ? LIVE[role] : undefined)}
      onPress={onPress && (() => onPress())}
      {...rest}
      style={[atStart, style, typeset(style)]}
    />
  );
}
