import { useState } from 'react';

import type { YmdDate } from '../../core/dates';
import { useToday } from '../../core/useToday';

/**
 * The selected date, which is today until another one is selected. A screen that is left open overnight moves on to the
 * new day. Otherwise, today's absences would be saved for yesterday.
 */
export function useSelectedDate(initial?: YmdDate) {
  const today = useToday();
  const otherThanToday = (day?: YmdDate) => (day === today ? undefined : day);
  const [chosen, setChosen] = useState(() => otherThanToday(initial));
  return { today, date: chosen ?? today, setDate: (day: YmdDate) => setChosen(otherThanToday(day)) };
}
