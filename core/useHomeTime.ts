import { useFocusEffect } from '@react-navigation/native';
import { focusManager } from '@tanstack/react-query';
import { useCallback, useState } from 'react';

/**
 * The time that a home is drawn for. It moves on whenever the home comes to the front, by its tab, by going back or with
 * the whole app, and whenever its figures have been read.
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
