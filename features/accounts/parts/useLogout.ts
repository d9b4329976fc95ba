/*
 * Asks for confirmation and then runs the session's logout through useOneAtATime, which also
 * supplies the pending state.
 */
import { useState } from 'react';

import { getAuthErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { confirmLogout } from '../../../ui';

/** Logs the active account out after a confirmation. */
export function useLogout() {
  const auth = useAuth();
  const [failure, setFailure] = useState<string | null>(null);
  const [leave, leaving] = useOneAtATime(async () => {
    setFailure(null);
    // A rejected logout becomes text here, so `void leave()` has no rejection left to handle.
    await auth.logout().catch((reason: unknown) => setFailure(getAuthErrorMessage(reason)));
  });
  // The question is asked outside `leave`, so `leaving` stays false while the dialog is open.
  return { logout: () => confirmLogout(() => void leave()), leaving, failure };
}
