import { useState } from 'react';
import type { ViewProps } from 'react-native';

const DOUBLE_TAP_MS = 300;

/** For what comes up under a finger: the second tap on what was there before isn't meant for it. */
export function useStrayTapGuard(): ViewProps {
  const [shownAt] = useState(Date.now);
  return { onStartShouldSetResponderCapture: () => Date.now() - shownAt < DOUBLE_TAP_MS };
}
