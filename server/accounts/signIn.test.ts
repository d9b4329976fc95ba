/** @jest-environment node */
import { testServer } from '../testing/people';

const login = { tenantCode: 'alnoor', deviceId: 'phone', deviceInfo: 'Test' };

// In the second row the address belongs to a sample account of the other institute, so it's the
// institute that doesn't fit. Status and text are equal in the three rows, so the reply doesn't
// tell which part was wrong.
test.each([
  ['an unknown institute', { ...login, tenantCode: 'nowhere', email: 'admin@alnoor.test', password: 'sample-pass' }],
  ['a person of another institute', { ...login, email: 'admin@amal.test', password: 'sample-pass' }],
  ['a wrong password', { ...login, email: 'admin@alnoor.test', password: 'wrong-pass' }],
])('%s gets the same answer', async (_case, body) => {
  const { call } = await testServer();
  expect(await call('POST', '/auth/login', body)).toMatchObject({
    status: 401,
    body: { message: 'بيانات الدخول غير صحيحة' },
  });
});

test('a teacher signs in by phone, and only the right password reveals that an account is deactivated', async () => {
  const { call } = await testServer();
  // No e-mail address is sent, so the account is found by its phone number.
  const byPhone = await call('POST', '/auth/login', { ...login, phone: '+963991234567', password: 'sample-pass' });
  expect((await call('GET', '/auth/me', undefined, byPhone.body.accessToken)).body).toMatchObject({ role: 'TEACHER' });
  const off = { ...login, email: 'disabled@alnoor.test' };
  expect((await call('POST', '/auth/login', { ...off, password: 'sample-pass' })).body.message).toBe('الحساب معطّل');
  // The password is compared before isActive, so a wrong one gets the general refusal.
  expect((await call('POST', '/auth/login', { ...off, password: 'wrong' })).body.message).not.toBe('الحساب معطّل');
});

test('failed attempts lock a sign-in name for a minute, successful ones never do', async () => {
  const { app, call, signIn } = await testServer({ now: new Date('2026-03-02T09:00') });
  // Far more than the ten failures that lock below, so if successes counted, the first wrong
  // attempt would meet the lock instead of a 401.
  for (let count = 0; count < 30; count += 1) await signIn('admin@alnoor.test');
  const attempt = (password: string) => call('POST', '/auth/login', { ...login, email: 'admin@alnoor.test', password });
  // The tenth failure still gets a 401; the lock shows from the next attempt on, even with the
  // right password, because the limiter is asked before the password is compared.
  for (let count = 0; count < 10; count += 1) expect((await attempt('wrong')).status).toBe(401);
  expect(await attempt('sample-pass')).toMatchObject({ status: 429, headers: { 'retry-after': '60' } });
  // This is 61 seconds after the failures, just past the 60 of the retry-after header.
  app.state.clock.fix(new Date('2026-03-02T09:01:01'));
  expect((await attempt('sample-pass')).status).toBe(200);
});

test('a refresh token stays valid for a minute after its rotation and returns the same new one', async () => {
  const { app, call, signIn } = await testServer({ now: new Date('2026-03-02T09:00') });
  const { tokens } = await signIn('admin@alnoor.test');
  // Sends the first token each time, not the latest, to replay one that has been rotated.
  const refresh = () => call('POST', '/auth/refresh', { refreshToken: tokens.refreshToken });
  const first = await refresh();
  expect(first.body.refreshToken).not.toBe(tokens.refreshToken);
  expect((await refresh()).body.refreshToken).toBe(first.body.refreshToken);
  app.state.clock.fix(new Date('2026-03-02T09:02'));
  expect((await refresh()).status).toBe(401);
  // The refused old token didn't end the session: the one that replaced it still works two minutes
  // on.
  expect((await call('POST', '/auth/refresh', { refreshToken: first.body.refreshToken })).status).toBe(200);
});

test('a changed password ends the other sessions and keeps this one, even after a wrong attempt', async () => {
  const { call, signIn } = await testServer();
  const phone = await signIn('newcomer@alnoor.test', { deviceId: 'phone' });
  const tablet = await signIn('newcomer@alnoor.test', { deviceId: 'tablet' });
  const change = (currentPassword: string) =>
    phone.call('POST', '/auth/change-password', { currentPassword, newPassword: 'my-own-pass' });
  expect((await change('wrong')).status).toBe(401);
  const renewed = await change('sample-pass');
  expect((await call('GET', '/auth/me', undefined, renewed.body.accessToken)).body.mustChangePassword).toBe(false);
  // The tablet is signed in as the same person, but changeAccount keeps only the session passed to
  // it, which is the phone's.
  expect((await tablet.call('GET', '/auth/me')).status).toBe(401);
  await signIn('newcomer@alnoor.test', { password: 'my-own-pass' });
});

test('a code sent by mail resets the password once and signs out everywhere', async () => {
  const { app, call, signIn } = await testServer();
  const session = await signIn('teacher@alnoor.test');
  // The capitals check that the address is lowercased both for finding the account and for the key
  // of the code.
  const who = { tenantCode: 'alnoor', email: 'Teacher@Alnoor.test' };
  expect((await call('POST', '/auth/forgot-password', { ...who, email: 'nobody@alnoor.test' })).status).toBe(204);
  await call('POST', '/auth/forgot-password', who);
  // There is one mail after two requests: the unknown address got a 204, but nothing was sent to
  // it.
  expect(app.state.outbox).toHaveLength(1);
  const [mail] = app.state.outbox;
  const otp = mail?.kind === 'mail' ? mail.code : '';
  const reset = (code: string) =>
    call('POST', '/auth/reset-password', { ...who, otp: code, newPassword: 'brand-new-pass' });
  // Picks a guess that can't happen to be the real code. One wrong guess doesn't use the code up,
  // so the next line succeeds.
  expect((await reset(otp === '000000' ? '000001' : '000000')).body.message).toBe('رمز التحقق غير صحيح');
  expect((await reset(otp)).status).toBe(204);
  expect((await reset(otp)).body.message).toBe('رمز التحقق غير صالح أو منتهي الصلاحية');
  expect((await session.call('GET', '/auth/me')).status).toBe(401);
  await signIn('teacher@alnoor.test', { password: 'brand-new-pass' });
});

test('whoever must change the password can do nothing else first, and none keeps the old one', async () => {
  const { app, call, signIn } = await testServer();
  const newcomer = await signIn('newcomer@alnoor.test');
  const reads = async (path: string) => (await newcomer.call('GET', path)).status;
  expect([await reads('/auth/me'), await reads('/notifications'), await reads('/teaching-assignments')]).toEqual([
    200, 403, 403,
  ]);
  const same = { currentPassword: 'sample-pass', newPassword: 'sample-pass' };
  expect((await newcomer.call('POST', '/auth/change-password', same)).status).toBe(400);

  const who = { tenantCode: 'alnoor', email: 'newcomer@alnoor.test' };
  const resetTo = async (newPassword: string) => {
    await call('POST', '/auth/forgot-password', who);
    // Takes the latest mail, because on the second call that of the first is still in the outbox.
    const mail = app.state.outbox.at(-1);
    await call('POST', '/auth/reset-password', { ...who, otp: mail?.kind === 'mail' && mail.code, newPassword });
    const { call: ask } = await signIn('newcomer@alnoor.test', { password: newPassword });
    return (await ask('GET', '/notifications')).status;
  };
  // Resetting to the password in use leaves mustChangePassword set, so the 403 stays until a
  // different one is chosen.
  expect(await resetTo('sample-pass')).toBe(403);
  expect(await resetTo('my-own-pass')).toBe(200);
});

test('a code is invalid after five wrong guesses', async () => {
  const { app, call } = await testServer();
  const who = { tenantCode: 'alnoor', email: 'teacher@alnoor.test' };
  await call('POST', '/auth/forgot-password', who);
  const [mail] = app.state.outbox;
  const code = mail?.kind === 'mail' ? mail.code : '';
  const wrong = code === '000000' ? '000001' : '000000';
  // The sixth try has the right code and fails like the five before it, so it's the number of
  // guesses that ended the code.
  for (const otp of [wrong, wrong, wrong, wrong, wrong, code]) {
    expect((await call('POST', '/auth/reset-password', { ...who, otp, newPassword: 'brand-new-pass' })).status).toBe(
      401,
    );
  }
});
