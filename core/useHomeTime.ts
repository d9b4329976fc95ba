import { useFocusEffect } from '@react-navigation/native';
import { focusManager } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';

import { useToday } from './useToday';

/**
 * The time for which a screen about the present is rendered. It is updated whenever the screen comes to the front, by
 * its tab, by going back or with the whole app, whenever its figures have been fetched, and when a new day begins.
 */
export function useHomeTime(reads: { dataUpdatedAt: number }[]): Date {
  const [shownAt, setShownAt] = useState(() => Date.now());
  useFocusEffect(
    useCallback(() => {
      const moveOn = () => setShownAt(Date.now());
      moveOn();
      return focusManager.subscribe(moveOn);
    }, []),
  );
  const today = useToday();
  useEffect(() => setShownAt(Date.now()), [today]);
  return new Date(Math.max(shownAt, ...reads.map(({ dataUpdatedAt }) => dataUpdatedAt)));
}
