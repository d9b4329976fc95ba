import { useState } from 'react';

import { getErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { useAuthStore } from '../../../core/session/store';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';

/** Switches to a saved account. If its session has ended, the user has to sign in again. */
export function useAccountSwitch() {
  const { switchAccount } = useAuth();
  const [failure, setFailure] = useState<string | null>(() =>
    // The switch was started on another screen, which the login screen has replaced.
    useAuthStore.getState().wantedSessionEnded ? strings.accounts.switchFailed : null,
  );
  const [switchTo, switching] = useOneAtATime(async (userId: string) => {
    setFailure(null);
    try {
      if (!(await switchAccount(userId))) setFailure(strings.accounts.switchFailed);
    } catch (error) {
      setFailure(getErrorMessage(error));
    }
  });
  return { switchTo, switching, failure };
}
