import { focusManager, MutationCache, type Query, QueryClient, type QueryObserverOptions } from '@tanstack/react-query';
import { AppState } from 'react-native';

/** Whatever was read before a save may lack it. A read that never grows old follows the writes to it by itself. */
const countAsOld = (): Promise<void> =>
  queryClient.invalidateQueries({
    refetchType: 'none',
    predicate: ({ options }) => (options as QueryObserverOptions).staleTime !== Infinity,
  });

/**
 * A failed read shows its error at once instead of being repeated for seconds, and without a connection a request fails
 * as on a phone: the browser would hold a record back and send it unasked when the line returns. Reads begin anew then.
 */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({ onSuccess: countAsOld }),
  defaultOptions: {
    queries: { retry: false, networkMode: 'always', refetchOnReconnect: true },
    mutations: { networkMode: 'always' },
  },
});

// A phone has no window that could tell when the app comes back.
focusManager.setEventListener((setFocused) => {
  const watch = AppState.addEventListener('change', (state) => setFocused(state === 'active'));
  return () => watch.remove();
});

/**
 * Leaves the next person nothing of the former one's records. A screen that both have in common stays in place, and
 * would go on showing the old ones if the cache were merely emptied: it reads its records anew.
 */
export function emptyCache() {
  const queries = queryClient.getQueryCache();
  queries.getAll().forEach((query) => query.reset());
  queryClient.removeQueries({ type: 'inactive' });
  queryClient.getMutationCache().clear();
  // By then the screens of the former person alone are gone.
  setTimeout(() => queryClient.refetchQueries({ predicate: isWaiting }, { cancelRefetch: false }));
}

const isWaiting = (query: Query) => query.isActive() && query.state.data === undefined;
