import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

import { isStillInFront, whatIsInFront } from './inFront';

/**
 * Returns what to call when something begins. It remembers the screen or window that the person is at, and tells later
 * whether they have left. With `owner`, which says whose form it is, they have also left it once it shows another's, or
 * isn't there any more.
 */
export function usePlace(owner?: string) {
  const screen = useContext(NavigationContext);
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = owner;
    return () => void (shown.current = undefined);
  }, [owner]);
  return () => {
    const place = whatIsInFront(screen);
    return { ...place, isLeft: () => shown.current !== owner || !isStillInFront(place) };
  };
}
