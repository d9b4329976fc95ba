import { useState } from 'react';

import { useAuth } from '../../../core/session/operations';
import { useAuthStore } from '../../../core/session/store';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';

/** Goes over to a saved account; one whose session has ended must be signed in to again. */
export function useAccountSwitch() {
  const { switchAccount } = useAuth();
  const [failure, setFailure] = useState(() =>
    // The screen that the switch began on has given way to this one.
    useAuthStore.getState().wantedSessionEnded ? strings.accounts.switchFailed : null,
  );
  const [switchTo, switching] = useOneAtATime(async (userId: string) => {
    setFailure(null);
    const switched = await switchAccount(userId);
    if (!switched) setFailure(strings.accounts.switchFailed);
  });
  return { switchTo, switching, failure };
}
