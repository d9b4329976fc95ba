import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

/**
 * For a screen that shows a query's error in place of its records. Queries are also refetched automatically when the
 * screen comes to the front. When such a refetch fails, the records stay; only one that the person asked for shows its
 * error.
 */
export function useManualRefetch<Data>({ data, error, refetch }: UseQueryResult<Data>) {
  const [asked, setAsked] = useState<Error | null>(null);
  return {
    data,
    error: data === undefined || error === asked ? error : null,
    refetch: async () => setAsked((await refetch()).error),
  };
}
