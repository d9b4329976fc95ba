import { useLayoutEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';

const DOUBLE_TAP_MS = 300;

/** For what appears under a finger: ignores the second tap of a double tap on what was there before. */
export function useStrayTapGuard(isShown = true): ViewProps {
  const shownAt = useRef(0);
  useLayoutEffect(() => {
    if (isShown) shownAt.current = Date.now();
  }, [isShown]);
  return { onStartShouldSetResponderCapture: () => Date.now() - shownAt.current < DOUBLE_TAP_MS };
}
