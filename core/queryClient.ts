import { focusManager, MutationCache, type Query, QueryClient, type QueryObserverOptions } from '@tanstack/react-query';
import { AppState } from 'react-native';

/**
 * Marks queries as stale after every write, without refetching them: what they read before may lack it. Queries with an
 * infinite `staleTime` are invalidated only by the writes that name their keys.
 */
const countAsOld = (): Promise<void> =>
  queryClient.invalidateQueries({
    refetchType: 'none',
    predicate: ({ options }) => (options as QueryObserverOptions).staleTime !== Infinity,
  });

/**
 * Queries don't retry, so that an error shows at once. `networkMode: 'always'` lets requests fail without a connection:
 * by default a browser would pause a write and send it unasked once it is online again. Queries are refetched then.
 */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({ onSuccess: countAsOld }),
  defaultOptions: {
    queries: { retry: false, networkMode: 'always', refetchOnReconnect: true },
    mutations: { networkMode: 'always' },
  },
});

// Phones have no window focus events, so the app's state takes their place.
focusManager.setEventListener((setFocused) => {
  const watch = AppState.addEventListener('change', (state) => setFocused(state === 'active'));
  return () => watch.remove();
});

/**
 * Clears the former person's records when another one takes over. Screens that both have stay mounted, and would still
 * show the old records if the cache were merely cleared: their queries are reset and refetched.
 */
export function emptyCache() {
  const queries = queryClient.getQueryCache();
  queries.getAll().forEach((query) => query.reset());
  queryClient.removeQueries({ type: 'inactive' });
  queryClient.getMutationCache().clear();
  // Deferred until the screens that only the former person has are unmounted.
  setTimeout(() => queryClient.refetchQueries({ predicate: isWaiting }, { cancelRefetch: false }));
}

const isWaiting = (query: Query) => query.isActive() && query.state.data === undefined;
