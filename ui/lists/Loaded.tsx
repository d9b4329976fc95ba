import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactElement, ReactNode } from 'react';

import { getErrorMessage } from '../../core/http/errors';
import { useOneAtATime } from '../../core/useOneAtATime';
import { ErrorView, LoadingView } from '../compat';

interface Props<Data> {
  query: Pick<UseQueryResult<Data>, 'data' | 'error' | 'refetch'>;
  /** Stands until the first answer. */
  waiting?: ReactElement;
  children: (data: Data) => ReactNode;
}

/**
 * What a read has brought, or that it is under way or failed. Records that are on show stay when reading them again fails:
 * the failure stands above them, with its retry.
 */
export function Loaded<Data>({ query, waiting = <LoadingView />, children }: Props<Data>) {
  const { data, error } = query;
  const [retry] = useOneAtATime(() => query.refetch());
  if (data === undefined && !error) return waiting;
  return (
    <>
      {error && <ErrorView message={getErrorMessage(error)} onRetry={retry} />}
      {data !== undefined && children(data)}
    </>
  );
}
