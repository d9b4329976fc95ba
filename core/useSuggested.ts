import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { focusManager, replaceEqualDeep } from '@tanstack/react-query';
import { useCallback, useContext, useEffect, useState } from 'react';

import { whatIsInFront } from './inFront';
import { UnsavedOfScreen } from './unsavedForms';
import { useStableCallback } from './useStableCallback';
import { useToday } from './useToday';

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * State that follows what the date suggests, such as today or the current month, until something else is chosen: phones
 * keep a screen open for days. A screen with unsaved input or an open window isn't changed under the person's hands, but
 * when it next comes to the front.
 */
export function useSuggested<Value>(suggest: () => Value) {
  const [value, setValue] = useState(suggest);
  const [isChosen, setChosen] = useState(false);
  const navigation = useNavigation();
  const unsaved = useContext(UnsavedOfScreen);
  const today = useToday();

  const follow = useStableCallback(() => {
    if (isChosen || unsaved.current > 0 || whatIsInFront(navigation).window) return;
    setValue((held) => replaceEqualDeep(held, suggest()));
  });
  useFocusEffect(
    useCallback(() => {
      follow();
      // With the whole app too: the timer below stands still while a phone sleeps.
      return focusManager.subscribe(follow);
    }, [follow]),
  );
  useEffect(() => {
    follow();
    // Payroll months begin at midnight UTC.
    const timer = setTimeout(follow, DAY_MS - (Date.now() % DAY_MS) + 500);
    return () => clearTimeout(timer);
  }, [today, follow]);

  const choose = useStableCallback((next: Value) => {
    setValue(next);
    setChosen(replaceEqualDeep(next, suggest()) !== next);
  });
  return [value, choose] as const;
}
