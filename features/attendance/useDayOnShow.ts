import { useState } from 'react';

import type { YmdDate } from '../../core/dates';
import { useToday } from '../../core/useToday';

/**
 * Today until another day is chosen. A screen left open overnight goes on to the next day: the old one would have today's
 * absent marked absent yesterday.
 */
export function useDayOnShow(initial?: YmdDate) {
  const today = useToday();
  const otherThanToday = (day?: YmdDate) => (day === today ? undefined : day);
  const [chosen, setChosen] = useState(() => otherThanToday(initial));
  return { today, date: chosen ?? today, setDate: (day: YmdDate) => setChosen(otherThanToday(day)) };
}
