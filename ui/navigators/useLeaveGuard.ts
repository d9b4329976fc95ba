import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useClosingGuard } from '../../core/platform/useClosingGuard';

/**
 * Asks before the screen is left while the guard is on. Navigating away calls `ask` with a function that leaves after
 * all; closing or reloading the browser's tab brings up the browser's own question. Returns a function that runs an
 * action as soon as the guard is off, for navigation that it would block too.
 */
export function useLeaveGuard(isOn: boolean, ask: (leave: () => void) => void) {
  const navigation = useNavigation();
  const [next, setNext] = useState<(() => void) | null>(null);
  const whenOff = (action: () => void) => setNext(() => action);

  useClosingGuard(isOn);
  usePreventRemove(isOn, ({ data: { action } }) =>
    ask(() => {
      if (navigation.isFocused()) whenOff(() => navigation.dispatch(action));
      // Another screen came to the front while the question was open: leave that one instead.
      else navigation.dispatch({ ...action, source: undefined });
    }),
  );
  useEffect(() => {
    if (isOn || !next) return;
    setNext(null);
    next();
  }, [isOn, next]);
  return whenOff;
}
