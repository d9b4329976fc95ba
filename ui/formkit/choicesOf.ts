import { getErrorMessage } from '../../core/http/errors';

type Query = { isLoading: boolean; error: Error | null; refetch?: () => unknown };

/** What a select shows of a list: the records to choose from, or that the list loads or failed. */
export const choicesOf = (
  { isLoading, error, refetch }: Query,
  records: readonly { id: string; name: string }[] = [],
  failureText = error && getErrorMessage(error),
) => ({
  options: records.map(({ id, name }) => ({ id, label: name })),
  loading: isLoading,
  // Those that are at hand can still be chosen from.
  error: error && records.length === 0 ? failureText : undefined,
  onRetry: refetch && (() => void refetch()),
});
