/*
 * Passes the action to `useOneAtATime` with its rejection caught and kept as state, so callers
 * read the failure's text from the third element.
 */
import { useState } from 'react';

import { getErrorMessage } from './http/errors';
import { useOneAtATime } from './useOneAtATime';
import { takeBack } from './writes/news';

/** As `useOneAtATime`, and tells why the action failed, until it runs again. */
export function useAttempt<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  explain: (failure: unknown) => string = getErrorMessage,
) {
  // Wrapped in an object, so that even a rejection with `undefined` counts as a failure.
  const [failure, setFailure] = useState<{ reason: unknown }>();
  const [run, busy] = useOneAtATime(async (...args: Args) => {
    takeBack(failure?.reason);
    setFailure(undefined);
    await action(...args).catch((reason: unknown) => setFailure({ reason }));
  });
  return [run, busy, failure && explain(failure.reason)] as const;
}
