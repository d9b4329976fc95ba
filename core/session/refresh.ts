import axios, { isAxiosError } from 'axios';

import { API_BASE_URL, FIXED_HEADERS, REQUEST_TIMEOUT_MS } from '../http/address';
import { getAccountTokens, getActiveAccountId, removeAccount } from './accounts';
import { changeSession } from './changes';
import type { TokenPair } from './records';
import { useAuthStore } from './store';
import { clearTokens, keepTokens, tokensOf } from './tokens';

/** The account's tokens can't be refreshed: the user has to sign in again. */
export class SessionLost extends Error {
  constructor(
    readonly accountId: string | null,
    /** The refresh token that the server refused, null when there was none. */
    readonly refreshToken: string | null,
  ) {
    super('The access token can not be renewed');
  }
}

const underWay = new Map<string | null, Promise<string>>();

/**
 * Refreshes an account's access token. Single-flight, because the server rotates the refresh token each time. Throws
 * `SessionLost` if the user has to sign in again, and the request's own error if a retry may succeed.
 */
export function refreshAccount(accountId: string | null): Promise<string> {
  const refresh = underWay.get(accountId) ?? renewTokens(accountId).finally(() => underWay.delete(accountId));
  underWay.set(accountId, refresh);
  return refresh;
}

async function renewTokens(accountId: string | null): Promise<string> {
  const refreshToken = await changeSession(() => refreshTokenOf(accountId));
  const answer = refreshToken ? await requestPair(refreshToken).catch((failure: Error) => failure) : undefined;
  return changeSession(async () => {
    const current = await tokensOf(accountId);
    // The user has signed in again or changed the password in the meantime: keep those newer tokens.
    if (current && current.refreshToken !== refreshToken) return current.accessToken;
    if (!current || !answer || isRefusal(answer)) throw new SessionLost(accountId, refreshToken);
    if (answer instanceof Error) throw answer;
    await keepTokens(accountId, answer);
    return answer.accessToken;
  });
}

/** Bypasses the interceptors of `apiClient`: they call this refresh, and cancel requests during a sign-out. */
async function requestPair(refreshToken: string): Promise<TokenPair> {
  const options = { headers: FIXED_HEADERS, timeout: REQUEST_TIMEOUT_MS };
  return (await axios.post<TokenPair>(`${API_BASE_URL}/auth/refresh`, { refreshToken }, options)).data;
}

/** After a 5xx, a 429 or no response the refresh token may still be valid, so a retry can succeed. */
function isRefusal(answer: unknown) {
  const status = isAxiosError(answer) ? (answer.response?.status ?? 0) : 0;
  return status >= 400 && status < 500 && status !== 429;
}

const refreshTokenOf = async (accountId: string | null) => (await tokensOf(accountId))?.refreshToken ?? null;

/** Removes the account from the phone, unless the user has signed in to it again in the meantime. */
export const forgetSession = ({ accountId, refreshToken }: SessionLost) =>
  changeSession(async () => {
    if ((await refreshTokenOf(accountId)) !== refreshToken) return;
    const isActive = (await getActiveAccountId()) === accountId;
    if (isActive) await clearTokens();
    if (accountId) await removeAccount(accountId);
    if (isActive) useAuthStore.getState().clear();
  });

/** Runs a call with a saved account's access token. After a 401 it refreshes the token and retries once. */
export async function withAccountToken<T>(userId: string, call: (accessToken: string) => Promise<T>): Promise<T> {
  const pair = await getAccountTokens(userId);
  if (!pair) throw new SessionLost(userId, null);
  try {
    return await call(pair.accessToken);
  } catch (failure) {
    if (!isAxiosError(failure) || failure.response?.status !== 401) throw failure;
  }
  return call(await refreshAccount(userId));
}
