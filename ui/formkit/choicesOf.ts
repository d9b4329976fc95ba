import { getErrorMessage } from '../../core/http/errors';

type Query = { isLoading: boolean; error: Error | null; refetch?: () => unknown };

/** Turns a query into the props of a select: its options, or that it is loading or has failed. */
export const choicesOf = (
  { isLoading, error, refetch }: Query,
  records: readonly { id: string; name: string }[] = [],
  failureText = error && getErrorMessage(error),
) => ({
  options: records.map(({ id, name }) => ({ id, label: name })),
  loading: isLoading,
  // Cached records can still be chosen from when a refetch fails.
  error: error && records.length === 0 ? failureText : undefined,
  onRetry: refetch && (() => void refetch()),
});
