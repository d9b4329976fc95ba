import axios, { isAxiosError } from 'axios';

import { API_BASE_URL, FIXED_HEADERS, REQUEST_TIMEOUT_MS } from '../http/address';
import { getAccountTokens, getActiveAccountId, removeAccount } from './accounts';
import { changeSession } from './changes';
import type { TokenPair } from './records';
import { useAuthStore } from './store';
import { clearTokens, keepTokens, tokensOf } from './tokens';

/** An account that only a new sign-in opens again. */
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
 * Gives an account a new access token. Fails with a `SessionLost` when the server refuses, and like any other request when
 * it doesn't answer. Whoever asks while that is under way gets the same. The new pair goes to the account it was asked for,
 * whichever is active by then.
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
    // Signed in anew, or given a new password, while the server was answering: those tokens hold.
    if (current && current.refreshToken !== refreshToken) return current.accessToken;
    if (!current || !answer || isRefusal(answer)) throw new SessionLost(accountId, refreshToken);
    if (answer instanceof Error) throw answer;
    await keepTokens(accountId, answer);
    return answer.accessToken;
  });
}

/** Goes around the client, whose own answer to an expired token would be this very call. */
async function requestPair(refreshToken: string): Promise<TokenPair> {
  const options = { headers: FIXED_HEADERS, timeout: REQUEST_TIMEOUT_MS };
  return (await axios.post<TokenPair>(`${API_BASE_URL}/auth/refresh`, { refreshToken }, options)).data;
}

/** A server that is out of order or overrun hasn't judged the token: a later try may succeed. */
function isRefusal(answer: unknown) {
  const status = isAxiosError(answer) ? (answer.response?.status ?? 0) : 0;
  return status >= 400 && status < 500 && status !== 429;
}

const refreshTokenOf = async (accountId: string | null) => (await tokensOf(accountId))?.refreshToken ?? null;

/**
 * Removes a lost account from the phone and signs it out where it is the active one; no other account is touched, nor
 * this one once it was signed in to anew.
 */
export const forgetSession = ({ accountId, refreshToken }: SessionLost) =>
  changeSession(async () => {
    if ((await refreshTokenOf(accountId)) !== refreshToken) return;
    const isActive = (await getActiveAccountId()) === accountId;
    if (isActive) await clearTokens();
    if (accountId) await removeAccount(accountId);
    if (isActive) useAuthStore.getState().clear();
  });

/** Runs a call with a saved account's own access token, renewed once when the server refuses it. */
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
