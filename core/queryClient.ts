import { type Query, QueryClient } from '@tanstack/react-query';

/**
 * A failed read shows its error at once instead of being repeated for seconds, and without a connection a request fails
 * as on a phone: the browser would hold a record back and send it unasked when the line returns.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: { retry: false, networkMode: 'always' },
    mutations: { networkMode: 'always' },
  },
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
