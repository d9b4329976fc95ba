import { useFocusEffect } from '@react-navigation/native';
import { focusManager } from '@tanstack/react-query';
import { useCallback, useState } from 'react';

/**
 * The time for which a home screen is rendered. It is updated whenever the screen comes to the front, by its tab, by
 * going back or with the whole app, and whenever its figures have been fetched.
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
  return new Date(Math.max(shownAt, ...reads.map(({ dataUpdatedAt }) => dataUpdatedAt)));
}
