import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { theme } from '../../core/theme/engine';

interface State {
  multiline?: boolean;
  focused?: boolean;
  invalid?: boolean;
}

/**
 * Turns the box that a form draws around its input into a line of chalk under it, which is thicker where one types; a text
 * of several lines keeps a dashed box.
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
    // Room for what stands in the input, as the eye of a password.
    ...(paddingEnd !== undefined && { paddingEnd }),
    ...inFocus,
  };
}
