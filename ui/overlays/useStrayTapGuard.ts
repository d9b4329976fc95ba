import { useLayoutEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';

const DOUBLE_TAP_MS = 300;

/**
 * For what appears under a finger: ignores the second tap of a double tap on what was there before. Each change of
 * `shown` counts as appearing, such as the next step of a wizard.
 */
export function useStrayTapGuard(shown: unknown = true): ViewProps {
  const shownAt = useRef(0);
  useLayoutEffect(() => {
    if (shown) shownAt.current = Date.now();
  }, [shown]);
  return { onStartShouldSetResponderCapture: () => Date.now() - shownAt.current < DOUBLE_TAP_MS };
}
