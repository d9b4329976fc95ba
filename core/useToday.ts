import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { dateOf, stepDays, todayYMD } from './dates';

/** The local day. It follows midnight, also one that passed while the app slept. */
export function useToday() {
  const [today, setToday] = useState(todayYMD);
  useEffect(() => {
    const look = () => setToday(todayYMD());
    const untilMidnight = dateOf(stepDays(today, 1)).getTime() - Date.now();
    // A timer can wake a moment early, and would then find the old day.
    const timer = setTimeout(look, untilMidnight + 500);
    const waking = AppState.addEventListener('change', (state) => state === 'active' && look());
    return () => {
      clearTimeout(timer);
      waking.remove();
    };
  }, [today]);
  return today;
}
