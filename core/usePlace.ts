import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

import { showAppAlert } from './alert';
import { isAlertOpen, isStillInFront, whatIsInFront } from './inFront';
import { isTyping } from './platform/isTyping';
import { whenFree } from './writes/news';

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
    const wasTyping = isTyping();
    const isLeft = () => shown.current !== owner || !isStillInFront(place);
    return {
      ...place,
      isLeft,
      /**
       * An alert for those who are still there. It waits if they have begun to type since, or are asked something; the
       * keyboard that a phone leaves open under a pressed button doesn't count.
       */
      tell(...alert: Parameters<typeof showAppAlert>) {
        if (isLeft()) return;
        const isBusy = isAlertOpen() || (isTyping() && !wasTyping);
        if (isBusy) whenFree(() => showAppAlert(...alert));
        else showAppAlert(...alert);
      },
    };
  };
}
