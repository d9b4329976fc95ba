import type { QueryKey } from '@tanstack/react-query';

import { queryClient } from './queryClient';

/** Refetches the active queries with these key prefixes. */
export const refetchShown = (...keys: QueryKey[]) =>
  Promise.all(keys.map((queryKey) => queryClient.refetchQueries({ queryKey, type: 'active' })));
