/*
 * Turns the app's current colours into a React Navigation theme; mode and colours are read at each
 * call, so a change shows once it is called again.
 */
import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';

import { theme, themeMode } from '../core/theme/engine';

/** Transparent backgrounds, because every screen draws its own board. */
export function navigationTheme(): Theme {
  const base = themeMode() === 'dark' ? DarkTheme : DefaultTheme;
  const { primaryText, ink, line, danger } = theme();
  return {
    ...base,
    colors: {
      ...base.colors,
      primary: primaryText,
      text: ink,
      border: line,
      notification: danger,
      background: 'transparent',
      card: 'transparent',
    },
  };
}
