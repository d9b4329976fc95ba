import { useState } from 'react';

import { getErrorMessage } from './http/errors';
import { useOneAtATime } from './useOneAtATime';

/** As `useOneAtATime`, and tells why the action failed, until it runs again. */
export function useAttempt<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  explain: (failure: unknown) => string = getErrorMessage,
) {
  const [failure, setFailure] = useState<string>();
  const [run, busy] = useOneAtATime(async (...args: Args) => {
    setFailure(undefined);
    await action(...args).catch((reason: unknown) => setFailure(explain(reason)));
  });
  return [run, busy, failure] as const;
}
