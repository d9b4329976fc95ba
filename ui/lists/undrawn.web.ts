import type { ViewStyle } from 'react-native';

/** A browser keeps the row's place and draws it when it comes into sight; its own search finds it all the same. */
export const undrawn = (height: number) =>
  ({ contentVisibility: 'auto', containIntrinsicHeight: `auto ${height}px` }) as ViewStyle;
