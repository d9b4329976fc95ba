import { deleteItem, getItem, setItem } from '../storage/secureStorage';
import { getAccountTokens, getActiveAccountId, saveAccountTokens } from './accounts';
import type { TokenPair } from './records';

/** The tokens in use; the active account's own copy is kept apart from them. */
export const ACCESS_TOKEN_KEY = 'dorvanta_access_token';
export const REFRESH_TOKEN_KEY = 'dorvanta_refresh_token';

/** The refresh token first: killed in between, the app can still renew the access token, but not the other way round. */
export async function persistTokens(pair: TokenPair) {
  await setItem(REFRESH_TOKEN_KEY, pair.refreshToken);
  await setItem(ACCESS_TOKEN_KEY, pair.accessToken);
  const activeAccountId = await getActiveAccountId();
  if (activeAccountId) await saveAccountTokens(activeAccountId, pair);
}

/** Keeps a new pair for the account that it was asked for, whichever is active by now; null as in `tokensOf`. */
export async function keepTokens(accountId: string | null, pair: TokenPair) {
  if (accountId && (await getActiveAccountId()) !== accountId) await saveAccountTokens(accountId, pair);
  else await persistTokens(pair);
}

export async function clearTokens() {
  await deleteItem(ACCESS_TOKEN_KEY);
  await deleteItem(REFRESH_TOKEN_KEY);
}

/** The pair of one account, be it active or not; null asks for tokens in use that belong to no saved account. */
export async function tokensOf(accountId: string | null): Promise<TokenPair | null> {
  if ((await getActiveAccountId()) === accountId) {
    const [accessToken, refreshToken] = await Promise.all([getItem(ACCESS_TOKEN_KEY), getItem(REFRESH_TOKEN_KEY)]);
    if (accessToken && refreshToken) return { accessToken, refreshToken };
  }
  return accountId === null ? null : getAccountTokens(accountId);
}
