import {
  focusManager,
  MutationCache,
  type Query,
  QueryCache,
  QueryClient,
  type QueryKey,
  type QueryObserverOptions,
} from '@tanstack/react-query';
import { AppState } from 'react-native';

import { Explained } from './http/errors';

/**
 * Marks queries as stale after every write, without refetching them: what they read before may lack it. Queries with an
 * infinite `staleTime` are invalidated only by the writes that name their keys.
 */
const countAsOld = (): Promise<void> =>
  queryClient.invalidateQueries({
    refetchType: 'none',
    predicate: ({ options }) => (options as QueryObserverOptions).staleTime !== Infinity,
  });

/** Queries that may lack what was just saved, until they are read again. */
let outdated = new WeakSet<object>();

/** With a mere error on a list that lacks the new record, people would enter it again. */
const queryCache = new QueryCache({
  onSuccess: (_data, query) => void outdated.delete(query),
  onError: (_error, query) => {
    if (!outdated.has(query)) return;
    query.setState({ error: new Explained('حُفظ ما أدخلته، لكن تعذّر تحديث ما يُعرض هنا. لا تُدخله مرّة أخرى.') });
  },
});

/** A query with these key prefixes says so if it can't be read after something was saved. */
export const expectNewRecord = (keys: readonly QueryKey[]) =>
  keys.forEach((queryKey) => queryCache.findAll({ queryKey }).forEach((query) => outdated.add(query)));

/**
 * Queries don't retry, so that an error shows at once. `networkMode: 'always'` lets requests fail without a connection:
 * by default a browser would pause a write and send it unasked once it is online again. Queries are refetched then.
 */
export const queryClient = new QueryClient({
  queryCache,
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
  outdated = new WeakSet();
  const queries = queryClient.getQueryCache();
  queries.getAll().forEach((query) => query.reset());
  queryClient.removeQueries({ type: 'inactive' });
  queryClient.getMutationCache().clear();
  // Deferred until the screens that only the former person has are unmounted.
  setTimeout(() => queryClient.refetchQueries({ predicate: isWaiting }, { cancelRefetch: false }));
}

const isWaiting = (query: Query) => query.isActive() && query.state.data === undefined;
