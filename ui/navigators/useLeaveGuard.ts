import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useClosingGuard } from '../../core/platform/useClosingGuard';

/**
 * While it is on, nobody leaves the screen unasked: neither by its buttons and gestures nor by the phone's or browser's
 * own. `ask` is given the way out. What comes back does something as soon as the guard is off, which would hold it back
 * too.
 */
export function useLeaveGuard(isOn: boolean, ask: (leave: () => void) => void) {
  const navigation = useNavigation();
  const [next, setNext] = useState<(() => void) | null>(null);
  const whenOff = (action: () => void) => setNext(() => action);

  useClosingGuard(isOn);
  usePreventRemove(isOn, ({ data: { action } }) =>
    ask(() => {
      if (navigation.isFocused()) whenOff(() => navigation.dispatch(action));
      // Another screen took this one's place while the question stood: it is left instead.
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
