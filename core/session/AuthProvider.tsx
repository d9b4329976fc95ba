import { type ReactNode, useEffect } from 'react';

import { getItem } from '../storage/secureStorage';
import {
  accountOf,
  getActiveAccountId,
  getLastTenantCode,
  listAccounts,
  saveAccount,
  setActiveAccountId,
} from './accounts';
import { me } from './authCalls';
import { changeSession } from './changes';
import { forgetFormerInstallation } from './formerInstallation';
import { oneByOne, syncAccountsToStore } from './operations';
import { onOtherTabChange, reloadPage, notifyOtherTabs } from './otherPages';
import type { SignedInUser } from './records';
import { shownUserId, useAuthStore } from './store';
import { ACCESS_TOKEN_KEY, clearTokens, tokensOf } from './tokens';

/** Restores the saved session once, when the app starts. */
export function AuthProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    const { setUser, setLoading } = useAuthStore.getState();
    const start = async () => {
      await forgetFormerInstallation().catch(() => undefined);
      await restoreSignIn();
    };
    oneByOne(start)()
      .catch(() => setUser(null))
      .finally(() => setLoading(false));
    return keepPagesTogether();
  }, []);
  return children;
}

/** Browser tabs share one session: a tab that shows another user than the active one reloads. */
function keepPagesTogether() {
  const compare = async () => {
    const activeId = await changeSession(getActiveAccountId);
    if (activeId !== (shownUserId() ?? null)) reloadPage();
  };
  onOtherTabChange(oneByOne(compare));
  return useAuthStore.subscribe(({ user, isLoading }, former) => {
    if (!isLoading && user?.id !== former.user?.id) notifyOtherTabs();
  });
}

export async function restoreSignIn() {
  const { setUser } = useAuthStore.getState();
  if (await getItem(ACCESS_TOKEN_KEY)) {
    // With the saved accounts the app can preload the role's screens while the server confirms the session.
    await syncAccountsToStore();
    useAuthStore.setState({ holdsSignIn: true });
    try {
      const user = await me();
      await changeSession(() => saveLoneTokens(user));
      setUser(user);
    } catch {
      await changeSession(clearTokens);
      setUser(null);
    }
  }
  await syncAccountsToStore();
}

/** Creates the saved account for tokens that were stored without one. */
async function saveLoneTokens(user: SignedInUser) {
  if ((await getActiveAccountId()) || (await listAccounts()).some(({ userId }) => userId === user.id)) return;
  const pair = await tokensOf(null);
  if (!pair) return;
  await saveAccount(accountOf(user, await getLastTenantCode(), pair.accessToken), pair);
  await setActiveAccountId(user.id);
}
