import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';

import { getErrorStatus } from './http/errors';

interface Changed {
  /** The write is done when these are up to date, so that no screen shows them stale. */
  shown?: QueryKey[];
  /** Refreshed behind the write: the person would wait for lists that aren't on show. */
  others?: QueryKey[];
}

/** A write that refreshes the records it changed, once it has succeeded. */
export function useWrite<Input = void, Result = unknown>(
  write: (input: Input) => Promise<Result>,
  { shown = [], others = [] }: Changed,
) {
  const queryClient = useQueryClient();
  const refresh = async () => {
    for (const queryKey of others) void queryClient.invalidateQueries({ queryKey });
    await Promise.all(shown.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
  };
  return useMutation({
    mutationFn: (input: Input) => write(input),
    onSuccess: refresh,
    // Somebody else has deleted the record, and it may still be on show.
    onError: (failure) => (getErrorStatus(failure) === 404 ? refresh() : undefined),
  });
}
