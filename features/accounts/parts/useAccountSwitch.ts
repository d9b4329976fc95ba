import { useState } from 'react';

import { useAuth } from '../../../core/session/operations';
import { useAuthStore } from '../../../core/session/store';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';

/** Switches to a saved account. If its session has ended, the user has to sign in again. */
export function useAccountSwitch() {
  const { switchAccount } = useAuth();
  const [failure, setFailure] = useState(() =>
    // The switch was started on another screen, which the login screen has replaced.
    useAuthStore.getState().wantedSessionEnded ? strings.accounts.switchFailed : null,
  );
  const [switchTo, switching] = useOneAtATime(async (userId: string) => {
    setFailure(null);
    const switched = await switchAccount(userId);
    if (!switched) setFailure(strings.accounts.switchFailed);
  });
  return { switchTo, switching, failure };
}
