import { getErrorMessage } from '../../core/http/errors';

type Query = { isLoading: boolean; error: Error | null };

/** What a select shows of a list: the records to choose from, or that the list loads or failed. */
export const choicesOf = ({ isLoading, error }: Query, records: { id: string; name: string }[] = []) => ({
  options: records.map(({ id, name }) => ({ id, label: name })),
  loading: isLoading,
  error: error ? getErrorMessage(error) : undefined,
});
