import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { theme } from '../../core/theme/engine';

interface State {
  multiline?: boolean;
  focused?: boolean;
  invalid?: boolean;
}

/**
 * Replaces the border in an input's style by a chalk line below it, which is thicker while focused. A multiline input
 * keeps a dashed border.
 */
export function chalkLine(style: StyleProp<TextStyle>, { multiline, focused, invalid }: State = {}): TextStyle | null {
  const { borderWidth, borderColor, paddingHorizontal, padding, paddingEnd } = StyleSheet.flatten(style) ?? {};
  if (!borderWidth || borderWidth < 0) return null;
  const inFocus = focused && { borderBottomWidth: 2.2, ...(!invalid && { borderColor: theme().primaryText }) };
  if (multiline) return { borderStyle: 'dashed', ...inFocus };
  const sidePadding = paddingHorizontal ?? padding ?? 4;
  return {
    borderStyle: 'solid',
    borderWidth: 0,
    borderBottomWidth: Math.max(borderWidth, 1.5),
    borderColor: borderColor ?? theme().glassLine,
    borderRadius: 0,
    backgroundColor: 'transparent',
    paddingHorizontal: typeof sidePadding === 'number' ? Math.min(sidePadding, 6) : sidePadding,
    // Room for a button inside the input, such as the one that reveals a password.
    ...(paddingEnd !== undefined && { paddingEnd }),
    ...inFocus,
  };
}
