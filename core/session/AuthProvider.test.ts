/*
 * Checks whom the app shows as signed in after a restart, depending on what the phone's storage
 * still holds and what the server answers. Tests sign people in, then let tokens expire, drop
 * answers, delete stored values or cut storage off after a number of changes, and restart. A
 * restart resets only the store in memory, so whatever survives comes from the phone.
 */
import { serveInstitutes } from '../../server/testing/institute';
import { phone } from '../storage/testing';
import { getActiveAccountId, listAccounts } from './accounts';
import { restoreSignIn } from './AuthProvider';
import { me } from './authCalls';
import { forgetFormerInstallation } from './formerInstallation';
import { authOperations } from './operations';
import { useAuthStore } from './store';
import { signInAs, startWithNewPhone } from './testing';
import { ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY } from './tokens';

const { switchAccount } = authOperations;
const institutes = serveInstitutes();
startWithNewPhone();

const ADMIN = 'alnoor-admin';
const TEACHER = 'alnoor-teacher';

/** Starts the app anew with what the phone holds. */
async function restart() {
  // Storage is left as it is. Forgetting a former installation isn't part of this restart, so the
  // test about it calls that step itself.
  useAuthStore.setState(useAuthStore.getInitialState());
  await restoreSignIn();
  return useAuthStore.getState().user?.id ?? null;
}

const keepOnly = (...keys: string[]) =>
  [...phone.values.keys()].filter((key) => !keys.includes(key)).forEach((key) => phone.values.delete(key));

test('a person stays signed in, also when the access token has run out', async () => {
  await signInAs('admin@alnoor.test');
  await institutes.expireTokens();
  expect(await restart()).toBe(ADMIN);
});

test('a person stays signed in when the app was killed between storing the two tokens of a new pair', async () => {
  await signInAs('admin@alnoor.test');
  await institutes.expireTokens();
  // One more change reaches the storage, so only half of the renewed pair is kept.
  phone.changesLeft = 1;
  await me().catch(() => undefined);
  phone.changesLeft = Infinity;
  await institutes.expireTokens(2);
  expect(await restart()).toBe(ADMIN);
});

// A failed start clears the active tokens but not the saved accounts, which is why switching to
// one of them works afterwards. The expired token makes the start ask for a renewal, which the
// second case leaves unanswered.
test.each([
  ['an answer', { method: 'GET', path: '/auth/me' }],
  ['an answer to the renewal of the token', { method: 'POST', path: '/auth/refresh' }],
])('without %s nobody is signed in, and every account is still there to be chosen', async (_, unanswered) => {
  await signInAs('teacher@alnoor.test');
  await signInAs('admin@alnoor.test');
  await institutes.expireTokens();
  await institutes.fault({ ...unanswered, drop: true });

  expect(await restart()).toBeNull();

  expect(useAuthStore.getState().accounts.map(({ userId }) => userId)).toEqual([TEACHER, ADMIN]);
  await expect(switchAccount(ADMIN)).resolves.toBe(true);
});

test('an iPhone that held accounts before the app was installed again starts without them, and only then', async () => {
  await signInAs('teacher@alnoor.test');
  await signInAs('admin@alnoor.test');
  await forgetFormerInstallation();
  expect(await restart()).toBeNull();
  expect(useAuthStore.getState().accounts).toEqual([]);
  expect([...phone.values].filter(([key, value]) => /token|acct/.test(key) || /teacher|alnoor/.test(value))).toEqual(
    [],
  );

  await signInAs('admin@alnoor.test');
  // A second call must spare what was stored since the first one.
  await forgetFormerInstallation();
  expect(await restart()).toBe(ADMIN);
});

test('tokens without a saved account get one, in the institute of the last sign-in', async () => {
  await signInAs('admin@alnoor.test');
  const saved = await listAccounts();
  // Neither a list of accounts nor an active id remains, the state in which the start creates an
  // account from the tokens and the institute's code.
  keepOnly(ACCESS_TOKEN_KEY, REFRESH_TOKEN_KEY, 'dorvanta_last_tenant_code');

  expect(await restart()).toBe(ADMIN);

  expect(await listAccounts()).toEqual(saved);
  expect(await getActiveAccountId()).toBe(ADMIN);
});

test('an app killed anywhere in a switch starts as one of the two, or as nobody, and knows both', async () => {
  const starts = new Set<string | null>();
  // Each round lets the switch make one more change to the storage than the round before, starting
  // with none, until a switch gets through. That way every point of interruption is tried without
  // knowing how many changes a switch needs.
  for (let changes = 0, isDone = false; !isDone; changes++) {
    phone.values.clear();
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');
    phone.changesLeft = changes;
    isDone = await switchAccount(TEACHER).catch(() => false);
    phone.changesLeft = Infinity;

    const started = await restart();
    starts.add(started);
    // The stored id and the person whom the server recognises by the stored token must agree, or
    // one person would act under another's name.
    if (started) expect([await getActiveAccountId(), (await me()).id]).toEqual([started, started]);
    // Both switches must still work, so an interruption may cost neither account its saved tokens.
    await expect(switchAccount(TEACHER)).resolves.toBe(true);
    await expect(switchAccount(ADMIN)).resolves.toBe(true);
  }
  // All three outcomes must occur, which shows that the rounds reached the time before, during and
  // after the exchange.
  expect(starts).toEqual(new Set([ADMIN, null, TEACHER]));
});
