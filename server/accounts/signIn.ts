/*
 * Signs people in and out, renews their tokens and changes or resets passwords. Logins by password
 * and by code both end in startSession, which refuses deactivated accounts. Codes are made and
 * used under one key, the institute's code with the address or phone number, so both requests must
 * build the same string. Password changes go through changeAccount, which also ends the person's
 * sessions.
 */
import { z } from 'zod';
import type { SignedInUser } from '../../core/session/records';
import { serverMessages, strings } from '../../core/text/strings';
import type { Api } from '../api';
import { audit } from '../audit';
import { callerOf, everyone } from '../caller';
import type { Institute } from '../institute';
import { passwordMatches } from '../passwords';
import { notFound, Refusal } from '../refusal';
import { guardianOf, studentOf } from '../students/families';
import { changeAccount, newPassword } from './accounts';
import type { AccountRecord } from './records';

/**
 * Trimmed and lowercased but not checked for form: a malformed address just finds no account.
 */
const email = z.string().trim().toLowerCase();
const device = { deviceId: z.string().min(1), deviceInfo: z.string() };
const signInBody = z.object({
  tenantCode: z.string(),
  email: email.optional(),
  phone: z.string().optional(),
  password: z.string(),
  ...device,
});
const renewBody = z.object({ refreshToken: z.string() });
const changePasswordBody = z.object({ currentPassword: z.string(), newPassword });
const forgotPasswordBody = z.object({ tenantCode: z.string(), email });
const resetPasswordBody = forgotPasswordBody.extend({ otp: z.string().trim(), newPassword });
const requestCodeBody = z.object({ tenantCode: z.string(), phone: z.string() });
const verifyCodeBody = requestCodeBody.extend({ code: z.string().trim(), ...device });

export function signInRoutes(api: Api): void {
  const { state } = api;

  // Called after the password or code has matched, so the text about deactivation isn't given to
  // somebody who merely knows the name.
  const startSession = (institute: Institute, account: AccountRecord, deviceId: string) => {
    if (!account.isActive) throw new Refusal(401, serverMessages.accountDeactivated);
    return state.sessions.start({ userId: account.id, instituteId: institute.profile.id, deviceId });
  };

  api.post('/auth/login', { for: 'anyone', body: signInBody }, (_caller, { body }) => {
    const limiter = state.signInLimiter;
    // The e-mail address goes before the phone number, as in findAccount, so failures count
    // against the name that is looked up. The institute is part of it: the same address at another
    // one isn't locked.
    const who = `${body.tenantCode} ${body.email ?? body.phone}`;
    limiter.check(who);
    const institute = state.institutes.byCode(body.tenantCode);
    const account = institute && findAccount(institute, body);
    // One answer for a wrong institute, name and password, so that nobody can probe for accounts.
    if (!account || !passwordMatches(body.password, account.passwordHash)) {
      limiter.fail(who);
      throw new Refusal(401, 'بيانات الدخول غير صحيحة');
    }
    // Comes before startSession, so a right password clears the count even if the account turns
    // out to be deactivated.
    limiter.reset(who);
    return startSession(institute, account, body.deviceId);
  });

  api.post('/auth/refresh', { for: 'anyone', body: renewBody }, (_caller, { body: { refreshToken } }) => {
    const { sessions } = state;
    const caller = callerOf(state, sessions.ofRefreshToken(refreshToken));
    if (!caller) throw new Refusal(401, 'انتهت الجلسة');
    return sessions.renew(caller.session, refreshToken);
  });

  api.get('/auth/me', { for: everyone, beforeNewPassword: true }, ({ account, institute }) =>
    signedInUser(institute, account),
  );

  api.post(
    '/auth/change-password',
    { for: everyone, beforeNewPassword: true, body: changePasswordBody },
    (caller, { body }) => {
      const { account, institute, session } = caller;
      if (!passwordMatches(body.currentPassword, account.passwordHash)) {
        throw new Refusal(401, 'كلمة المرور الحالية غير صحيحة');
      }
      if (body.newPassword === body.currentPassword) throw new Refusal(400, strings.changePassword.sameAsCurrent);
      // The current session is kept, and the renewal below gives it new tokens; the person's other
      // sessions end.
      changeAccount(institute, account.id, { password: body.newPassword, mustChangePassword: false }, session);
      audit(caller, 'الحسابات', 'تغيير كلمة المرور');
      return state.sessions.renew(session);
    },
  );

  api.post('/auth/logout', { for: 'anyone', body: renewBody.partial() }, (caller, { body: { refreshToken } }) => {
    // A refresh token wins over the request's own session, and it suffices without a signed-in
    // caller. With neither, nothing ends and no error is thrown.
    const session = refreshToken ? state.sessions.ofRefreshToken(refreshToken) : caller?.session;
    if (session) state.sessions.end(session);
  });

  api.post('/auth/logout-all', { for: everyone, beforeNewPassword: true }, ({ account }) =>
    state.sessions.endAllOf(account.id),
  );

  api.post('/auth/forgot-password', { for: 'anyone', body: forgotPasswordBody }, (_caller, { body }) => {
    const recipient = `${body.tenantCode} ${body.email}`;
    // Counted before the account is looked up, so requests for unknown addresses use up the limit
    // as well.
    state.codeRequestLimiter.count(recipient);
    const institute = state.institutes.byCode(body.tenantCode);
    // An unknown or deactivated account causes no error, so the answer doesn't show whether a mail
    // went out.
    if (institute && findAccount(institute, body)?.isActive) sendCode('mail', body.email, recipient);
  });

  api.post('/auth/reset-password', { for: 'anyone', body: resetPasswordBody }, (_caller, { body }) => {
    // The code has to pass first; a missing account is reported only to somebody who has it.
    state.codes.use(`${body.tenantCode} ${body.email}`, body.otp);
    const institute = state.institutes.byCode(body.tenantCode);
    const account = institute && findAccount(institute, body);
    if (!account) throw notFound('الحساب غير موجود');
    // Setting the old password again doesn't count as changing it.
    const mustChangePassword = account.mustChangePassword && passwordMatches(body.newPassword, account.passwordHash);
    // No session is passed to keep, so the person is signed out everywhere.
    changeAccount(institute, account.id, { password: body.newPassword, mustChangePassword });
  });

  api.post('/auth/otp/request', { for: 'anyone', body: requestCodeBody }, (_caller, { body }) => {
    const recipient = `${body.tenantCode} ${body.phone}`;
    state.codeRequestLimiter.count(recipient);
    sendCode('sms', body.phone, recipient);
  });

  api.post('/auth/otp/verify', { for: 'anyone', body: verifyCodeBody }, (_caller, { body }) => {
    state.codes.use(`${body.tenantCode} ${body.phone}`, body.code);
    const institute = state.institutes.byCode(body.tenantCode);
    const account = institute && findAccount(institute, body);
    if (!account) throw new Refusal(401, serverMessages.otpNoAccount);
    return startSession(institute, account, body.deviceId);
  });

  const sendCode = (kind: 'mail' | 'sms', to: string, recipient: string) => {
    const { clock, codes, outbox } = state;
    outbox.push({ kind, at: clock.now().toISOString(), to, code: codes.make(recipient) });
  };
}

function findAccount({ accounts }: Institute, { email, phone }: { email?: string; phone?: string }) {
  // An e-mail address decides alone when both are given; a phone number must match exactly. With
  // neither, nothing is found, so accounts without sign-in data aren't matched by their null
  // fields.
  return accounts.all().find((account) => (email ? account.email === email : phone && account.phone === phone));
}

function signedInUser(institute: Institute, account: AccountRecord): SignedInUser {
  const { id, fullName, role, phone, email, mustChangePassword } = account;
  // Copies single fields, so the password hash and the permissions stay out of the reply.
  const user = { id, fullName, role, phone, email, mustChangePassword };
  if (role === 'GUARDIAN') return { ...user, guardianId: guardianOf(institute, id)?.id };
  if (role === 'STUDENT') return { ...user, studentId: studentOf(institute, id)?.id };
  return user;
}
