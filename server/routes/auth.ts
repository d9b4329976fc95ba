/*
 * Handles signing in by password or by one-time code, renewing and ending sessions, and changing
 * or resetting passwords. A request names its institute by code, and findAccount then looks for
 * the account inside that institute only. Both ways of signing in end in startSession, which turns
 * deactivated accounts away. The code routes work in pairs: one makes a code for a recipient text,
 * and the other must build exactly the same text to use it.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { SignedInUser } from '../../core/session/records';
import { serverMessages } from '../../core/text/strings';
import { changeAccount, newPassword } from '../accounts';
import { audit } from '../audit';
import { callerOf, requireSignIn } from '../caller';
import type { AccountRecord, Institute } from '../data/records';
import { guardianOf, studentOf } from '../families';
import { parse } from '../parse';
import { passwordMatches } from '../passwords';
import { notFound, Refusal } from '../refusal';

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

export function authRoutes(app: FastifyInstance): void {
  const instituteOf = (code: string) => app.state.institutes.find(({ profile }) => profile.code === code);

  const startSession = (institute: Institute, account: AccountRecord, deviceId: string) => {
    // Login gets here after the password check and code sign-in after the code, so only someone
    // who proved their identity learns that the account is deactivated.
    if (!account.isActive) throw new Refusal(401, serverMessages.accountDeactivated);
    return app.state.sessions.start({ userId: account.id, instituteId: institute.profile.id, deviceId });
  };

  app.post('/auth/login', async (request) => {
    const body = parse(signInBody, request.body);
    const tries = app.state.signInTries;
    const who = `${body.tenantCode} ${body.email ?? body.phone}`;
    tries.check(who);
    const institute = instituteOf(body.tenantCode);
    const account = institute && findAccount(institute, body);
    // One answer for a wrong institute, name and password, so that nobody can probe for accounts.
    if (!account || !passwordMatches(body.password, account.passwordHash)) {
      // Counted for unknown accounts as well as for wrong passwords, in keeping with the single
      // answer.
      tries.fail(who);
      throw new Refusal(401, 'بيانات الدخول غير صحيحة');
    }
    // Earlier failures stop counting once the password is right.
    tries.forget(who);
    return startSession(institute, account, body.deviceId);
  });

  app.post('/auth/refresh', async (request) => {
    const { refreshToken } = parse(renewBody, request.body);
    const { sessions } = app.state;
    // The refresh token leads to a session and the session to its account and institute. If no
    // caller comes of it, the app has to sign in again.
    const caller = callerOf(app.state, sessions.ofRefreshToken(refreshToken));
    if (!caller) throw new Refusal(401, 'انتهت الجلسة');
    return sessions.renew(caller.session, refreshToken);
  });

  app.get('/auth/me', async (request) => {
    const { account, institute } = requireSignIn(request);
    return signedInUser(institute, account);
  });

  app.post('/auth/change-password', async (request) => {
    const caller = requireSignIn(request);
    const { account, institute, session } = caller;
    const body = parse(changePasswordBody, request.body);
    // Being signed in is not enough: the current password is asked for again before it can be
    // replaced.
    if (!passwordMatches(body.currentPassword, account.passwordHash)) {
      throw new Refusal(401, 'كلمة المرور الحالية غير صحيحة');
    }
    // Clears mustChangePassword too, so an account told to choose a new password is done with it.
    // The current session is passed along, which the reset route can't do, since nobody is signed
    // in there.
    changeAccount(institute, account.id, { password: body.newPassword, mustChangePassword: false }, session);
    audit(caller, 'الحسابات', 'تغيير كلمة المرور');
    return app.state.sessions.renew(session);
  });

  app.post('/auth/logout', async (request, reply) => {
    // The body may lack the token, and then the session of the request itself is ended. A token
    // that is given takes precedence, even if no session belongs to it. The answer is 204 in
    // either case, so signing out twice does no harm.
    const { refreshToken } = parse(renewBody.partial(), request.body);
    const session = refreshToken ? app.state.sessions.ofRefreshToken(refreshToken) : request.caller?.session;
    if (session) app.state.sessions.end(session);
    return reply.code(204).send();
  });

  app.post('/auth/logout-all', async (request, reply) => {
    app.state.sessions.endAllOf(requireSignIn(request).account.id);
    return reply.code(204).send();
  });

  app.post('/auth/forgot-password', async (request, reply) => {
    const body = parse(forgotPasswordBody, request.body);
    const recipient = `${body.tenantCode} ${body.email}`;
    // Counted before the account lookup, so requests for unknown addresses count too.
    app.state.codeRequests.count(recipient);
    const institute = instituteOf(body.tenantCode);
    // The code is made and mailed only for an active account, but the answer below is the same 204
    // either way and doesn't tell whether the address is known.
    if (institute && findAccount(institute, body)?.isActive) {
      const { clock, codes, outbox } = app.state;
      outbox.push({ kind: 'mail', at: clock.now().toISOString(), to: body.email, code: codes.make(recipient) });
    }
    return reply.code(204).send();
  });

  app.post('/auth/reset-password', async (request, reply) => {
    const body = parse(resetPasswordBody, request.body);
    // The result is not looked at, so a wrong code has to throw here. It comes before the account
    // lookup, so the not-found answer is reached only with a good code.
    app.state.codes.use(`${body.tenantCode} ${body.email}`, body.otp);
    const institute = instituteOf(body.tenantCode);
    const account = institute && findAccount(institute, body);
    if (!account) throw notFound('الحساب غير موجود');
    changeAccount(institute, account.id, { password: body.newPassword, mustChangePassword: false });
    return reply.code(204).send();
  });

  app.post('/auth/otp/request', async (request, reply) => {
    const body = parse(requestCodeBody, request.body);
    const recipient = `${body.tenantCode} ${body.phone}`;
    app.state.codeRequests.count(recipient);
    const { clock, codes, outbox } = app.state;
    // The code is filed under institute code and phone, the text that the verify route builds
    // again.
    outbox.push({ kind: 'sms', at: clock.now().toISOString(), to: body.phone, code: codes.make(recipient) });
    return reply.code(204).send();
  });

  app.post('/auth/otp/verify', async (request) => {
    const body = parse(verifyCodeBody, request.body);
    app.state.codes.use(`${body.tenantCode} ${body.phone}`, body.code);
    const institute = instituteOf(body.tenantCode);
    const account = institute && findAccount(institute, body);
    if (!account) throw new Refusal(401, serverMessages.otpNoAccount);
    return startSession(institute, account, body.deviceId);
  });
}

function findAccount({ accounts }: Institute, { email, phone }: { email?: string; phone?: string }) {
  // An email decides when both are given. With neither, the condition is undefined for each
  // account and nothing is found.
  return accounts.all().find((account) => (email ? account.email === email : phone && account.phone === phone));
}

function signedInUser(institute: Institute, account: AccountRecord): SignedInUser {
  const { id, fullName, role, phone, email, mustChangePassword } = account;
  // Fields are picked by name so that the password hash and whatever else the record holds stay
  // out of the answer.
  const user = { id, fullName, role, phone, email, mustChangePassword };
  // Guardians and students also get the id of their own record, which the app needs for routes
  // such as a guardian's list of students. Without such a record the id is undefined and drops out
  // of the JSON.
  if (role === 'GUARDIAN') return { ...user, guardianId: guardianOf(institute, id)?.id };
  if (role === 'STUDENT') return { ...user, studentId: studentOf(institute, id)?.id };
  return user;
}
