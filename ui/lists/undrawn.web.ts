import type { ViewStyle } from 'react-native';

/**
 * A browser keeps the row's place and draws it when it comes into sight; its own search finds it all the same. What
 * reaches beyond the row, as the frame of a focused button, has a margin, or it would be cut.
 */
export const undrawn = (height: number) =>
  ({ contentVisibility: 'auto', containIntrinsicHeight: `auto ${height}px`, overflowClipMargin: '24px' }) as ViewStyle;
