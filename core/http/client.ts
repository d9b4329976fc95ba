import { AxiosError, CanceledError, create, isAxiosError } from 'axios';

import { announce } from '../platform/announce';
import { readSession } from '../session/changes';
import { forgetSession, refreshAccount, SessionLost } from '../session/refresh';
import { shownUserId, useAuthStore } from '../session/store';
import { API_BASE_URL, FIXED_HEADERS, REQUEST_TIMEOUT_MS } from './address';
import { isEraseRequest, playEraser } from './eraser';
import type { ApiErrorBody } from './records';

/** The failure of a request; without a `response` the server gave no answer. */
export type RequestError = AxiosError<ApiErrorBody>;

/** Another person has taken over before the answer. The request may have been sent or not. */
export class AccountChanged extends CanceledError<unknown> {}

export const isRequestError = (error: unknown): error is RequestError => isAxiosError(error);

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The account the request was sent for; absent when the caller brought a token of its own. */
    accountId?: string | null;
    isRepeated?: boolean;
  }
}

/** On these paths a 401 means wrong credentials, not an expired access token. */
const PATHS_WITHOUT_REFRESH = [
  '/auth/login',
  '/auth/otp/request',
  '/auth/otp/verify',
  '/auth/forgot-password',
  '/auth/reset-password',
  '/auth/refresh',
];

export const apiClient = create({
  baseURL: API_BASE_URL,
  headers: FIXED_HEADERS,
  timeout: REQUEST_TIMEOUT_MS,
});

const areTwoPeople = (shownId?: string | null, accountId?: string | null) =>
  !!shownId && !!accountId && shownId !== accountId;

apiClient.interceptors.request.use(async (request) => {
  if (request.headers.has('Authorization')) return request;
  const asking = useAuthStore.getState();
  const { accountId, accessToken } = await readSession();
  // The account changed since this request was made: it must not be sent with the new account's token.
  const isOfFormer = areTwoPeople(asking.user?.id, accountId);
  // While signing out there may be no token left, and the 401 would bring up the sign-in screen.
  const isLeaving = asking.isLeaving || useAuthStore.getState().isLeaving;
  if (isOfFormer || isLeaving) throw new AccountChanged();
  request.accountId = accountId;
  if (accessToken) request.headers.set('Authorization', `Bearer ${accessToken}`);
  return request;
});

apiClient.interceptors.response.use(
  (response) => {
    // The account changed during the request: cancel, or the next step of the operation would run as the new account.
    if (areTwoPeople(shownUserId(), response.config.accountId)) throw new AccountChanged();
    if (isEraseRequest(response.config.method, response.config.url)) {
      playEraser();
      // For people who don't see the eraser. The same requests also deactivate accounts, so it doesn't say "deleted".
      announce('تم.');
    }
    return response;
  },
  async (error: unknown) => {
    const request = isRequestError(error) && error.response?.status === 401 ? error.config : undefined;
    if (!request || request.isRepeated || request.accountId === undefined) throw error;
    if (PATHS_WITHOUT_REFRESH.some((path) => request.url?.includes(path))) throw error;
    request.isRepeated = true;
    const { accountId, accessToken } = await readSession();
    if (accountId !== request.accountId) throw error;
    // Another request has refreshed the token in the meantime: retry with the new one.
    const isRenewed = accessToken && request.headers.get('Authorization') !== `Bearer ${accessToken}`;
    try {
      const validToken = isRenewed ? accessToken : await refreshAccount(accountId);
      request.headers.set('Authorization', `Bearer ${validToken}`);
    } catch (failure) {
      if (failure instanceof SessionLost) {
        await forgetSession(failure);
        throw error;
      }
      // All requests that waited get the same failure, and the news would take several losses for one.
      throw isRequestError(failure) ? AxiosError.from(failure, failure.code, request, null, failure.response) : failure;
    }
    return apiClient.request(request);
  },
);
