import { useState } from 'react';

import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';

/** Goes over to a saved account; one whose session has ended must be signed in to again. */
export function useAccountSwitch() {
  const { switchAccount } = useAuth();
  const [failure, setFailure] = useState<string | null>(null);
  const [switchTo, switching] = useOneAtATime(async (userId: string) => {
    setFailure(null);
    const switched = await switchAccount(userId);
    if (!switched) setFailure(strings.accounts.switchFailed);
  });
  return { switchTo, switching, failure };
}
