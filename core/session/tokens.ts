import { deleteItem, getItem, setItem } from '../storage/secureStorage';
import { getAccountTokens, getActiveAccountId, saveAccountTokens } from './accounts';
import type { TokenPair } from './records';

/** The active tokens. Every saved account, active or not, also has its own pair under its own keys. */
export const ACCESS_TOKEN_KEY = 'dorvanta_access_token';
export const REFRESH_TOKEN_KEY = 'dorvanta_refresh_token';

/** Writes the refresh token first: if the app is killed in between, the new one can still replace the access token. */
export async function persistTokens(pair: TokenPair) {
  await setItem(REFRESH_TOKEN_KEY, pair.refreshToken);
  await setItem(ACCESS_TOKEN_KEY, pair.accessToken);
  const activeAccountId = await getActiveAccountId();
  if (activeAccountId) await saveAccountTokens(activeAccountId, pair);
}

/** Saves a new pair for its account, even if another is active by now; null as in `tokensOf`. */
export async function keepTokens(accountId: string | null, pair: TokenPair) {
  if (accountId && (await getActiveAccountId()) !== accountId) await saveAccountTokens(accountId, pair);
  else await persistTokens(pair);
}

export async function clearTokens() {
  await deleteItem(ACCESS_TOKEN_KEY);
  await deleteItem(REFRESH_TOKEN_KEY);
}

/** An account's tokens, whether it is active or not; null stands for active tokens without a saved account. */
export async function tokensOf(accountId: string | null): Promise<TokenPair | null> {
  if ((await getActiveAccountId()) === accountId) {
    const [accessToken, refreshToken] = await Promise.all([getItem(ACCESS_TOKEN_KEY), getItem(REFRESH_TOKEN_KEY)]);
    if (accessToken && refreshToken) return { accessToken, refreshToken };
  }
  return accountId === null ? null : getAccountTokens(accountId);
}
