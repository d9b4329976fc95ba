import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

/**
 * For a read whose failure takes the place of its records. The app repeats it by itself too, whenever its screen comes to
 * the front: when nobody has asked for it, a failure leaves the records on show.
 */
export function useAskedRead<Data>({ data, error, refetch }: UseQueryResult<Data>) {
  const [asked, setAsked] = useState<Error | null>(null);
  return {
    data,
    error: data === undefined || error === asked ? error : null,
    refetch: async () => setAsked((await refetch()).error),
  };
}
