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
import { oneByOne, syncAccountsToStore } from './operations';
import { onToldByOtherPage, startAnew, tellOtherPages } from './otherPages';
import type { SignedInUser } from './records';
import { shownUserId, useAuthStore } from './store';
import { ACCESS_TOKEN_KEY, clearTokens, tokensOf } from './tokens';

/** Brings back the sign-in of the last run, once, when the app starts. */
export function AuthProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    const { setUser, setLoading } = useAuthStore.getState();
    oneByOne(restoreSignIn)()
      .catch(() => setUser(null))
      .finally(() => setLoading(false));
    return keepPagesTogether();
  }, []);
  return children;
}

/** A page that shows somebody who is no longer the active person starts anew, as whoever is. */
function keepPagesTogether() {
  const compare = async () => {
    const activeId = await changeSession(getActiveAccountId);
    if (activeId !== (shownUserId() ?? null)) startAnew();
  };
  onToldByOtherPage(oneByOne(compare));
  return useAuthStore.subscribe(({ user, isLoading }, former) => {
    if (!isLoading && user?.id !== former.user?.id) tellOtherPages();
  });
}

export async function restoreSignIn() {
  const { setUser } = useAuthStore.getState();
  if (await getItem(ACCESS_TOKEN_KEY)) {
    // What is known of the person already lets their screens come while the server is asked.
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

/** A phone that knows one pair of tokens but no accounts gets a saved account for their owner. */
async function saveLoneTokens(user: SignedInUser) {
  if ((await getActiveAccountId()) || (await listAccounts()).some(({ userId }) => userId === user.id)) return;
  const pair = await tokensOf(null);
  if (!pair) return;
  await saveAccount(accountOf(user, await getLastTenantCode(), pair.accessToken), pair);
  await setActiveAccountId(user.id);
}
