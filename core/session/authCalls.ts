/*
 * Sends the session's requests to the server and leaves storing tokens and changing who is signed
 * in to the callers. Calls made for one particular account take its access token as an argument
 * and put it into the header through `bearer`. The others set no header here.
 */
import { apiClient } from '../http/client';
import type { SignedInUser, TokenPair } from './records';

type Device = { deviceId: string; deviceInfo: string };
type PhoneOwner = { tenantCode: string; phone: string };
type MailOwner = { tenantCode: string; email: string };

export const login = async (body: (MailOwner | PhoneOwner) & Device & { password: string }) =>
  (await apiClient.post<TokenPair>('/auth/login', body)).data;

export const requestOtp = async (body: PhoneOwner) => (await apiClient.post<unknown>('/auth/otp/request', body)).data;

export const verifyOtp = async (body: PhoneOwner & Device & { code: string }) =>
  (await apiClient.post<TokenPair>('/auth/otp/verify', body)).data;

export async function logout(accessToken: string, refreshToken?: string): Promise<void> {
  // Without a refresh token, or with an empty one, the body is `{}`, and only the access token in
  // the header tells whose session ends.
  await apiClient.post('/auth/logout', refreshToken ? { refreshToken } : {}, { headers: bearer(accessToken) });
}

export async function logoutAll(accessToken: string): Promise<void> {
  await apiClient.post('/auth/logout-all', undefined, { headers: bearer(accessToken) });
}

export async function forgotPassword(body: MailOwner): Promise<void> {
  await apiClient.post('/auth/forgot-password', body);
}

export async function resetPassword(body: MailOwner & { otp: string; newPassword: string }): Promise<void> {
  await apiClient.post('/auth/reset-password', body);
}

/** The user of the given access token, by default of the active one. */
export const me = async (accessToken?: string) =>
  (await apiClient.get<SignedInUser>('/auth/me', { headers: bearer(accessToken) })).data;

export const changePassword = async (body: { currentPassword: string; newPassword: string }) =>
  (await apiClient.post<TokenPair>('/auth/change-password', body)).data;

/**
 * Gives undefined instead of a header with an empty token, so `me()` leaves the choice of token to
 * `apiClient`.
 */
const bearer = (accessToken?: string) => (accessToken ? { Authorization: `Bearer ${accessToken}` } : undefined);
