import type { ViewStyle } from 'react-native';

/** For a row of about this height that is out of sight. A phone doesn't draw it anyway. */
export const undrawn = (_height: number): ViewStyle | undefined => undefined;
