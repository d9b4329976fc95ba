import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';

/** Figures younger than this are shown again as they are. */
const FRESH_MS = 60_000;

interface HomeRead {
  isEnabled: boolean;
  dataUpdatedAt: number;
  refetch: (options: { cancelRefetch: boolean }) => Promise<unknown>;
}

/**
 * The time that a home is drawn for. A tab stays mounted all day: whenever the home comes to the front again, by its
 * tab, by going back or with the whole app, the time moves on and older figures are asked for anew.
 */
export function useHomeTime(reads: HomeRead[]): Date {
  const [shownAt, setShownAt] = useState(() => Date.now());
  const latest = useRef(reads);
  useEffect(() => {
    latest.current = reads;
  });

  useFocusEffect(
    useCallback(() => {
      const comeBack = () => {
        const now = Date.now();
        setShownAt(now);
        for (const { isEnabled, dataUpdatedAt, refetch } of latest.current) {
          if (isEnabled && now - dataUpdatedAt > FRESH_MS) void refetch({ cancelRefetch: false });
        }
      };
      comeBack();
      const watch = AppState.addEventListener('change', (state) => state === 'active' && comeBack());
      return () => watch.remove();
    }, []),
  );

  return new Date(Math.max(shownAt, ...reads.map(({ dataUpdatedAt }) => dataUpdatedAt)));
}
