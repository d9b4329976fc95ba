import { useFocusEffect } from '@react-navigation/native';
import { type MutationCache, useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';

/** Figures younger than this are shown again as they are. */
const FRESH_MS = 60_000;

/** When something was last saved from this phone. Figures from before don't count it yet. */
const lastSavedAt = (writes: MutationCache) =>
  Math.max(0, ...writes.findAll({ status: 'success' }).map(({ state }) => state.submittedAt));

interface HomeRead {
  isEnabled: boolean;
  dataUpdatedAt: number;
  refetch: (options: { cancelRefetch: boolean }) => Promise<unknown>;
}

/**
 * The time that a home is drawn for. A tab stays mounted all day: whenever the home comes to the front again, by its
 * tab, by going back or with the whole app, the time moves on and figures are asked for anew that are older, or that were
 * read before something was saved.
 */
export function useHomeTime(reads: HomeRead[]): Date {
  const [shownAt, setShownAt] = useState(() => Date.now());
  const latest = useRef(reads);
  const writes = useQueryClient().getMutationCache();
  useEffect(() => {
    latest.current = reads;
  });

  useFocusEffect(
    useCallback(() => {
      const comeBack = () => {
        const now = Date.now();
        setShownAt(now);
        const since = Math.max(now - FRESH_MS, lastSavedAt(writes));
        for (const { isEnabled, dataUpdatedAt, refetch } of latest.current) {
          if (isEnabled && dataUpdatedAt < since) void refetch({ cancelRefetch: false });
        }
      };
      comeBack();
      const watch = AppState.addEventListener('change', (state) => state === 'active' && comeBack());
      return () => watch.remove();
    }, [writes]),
  );

  return new Date(Math.max(shownAt, ...reads.map(({ dataUpdatedAt }) => dataUpdatedAt)));
}
