/*
 * Runs the account operations against institutes served for the tests and a mocked phone storage,
 * and checks that screen, storage and server agree on one person. A typical test signs people in,
 * makes a request fail with `institutes.fault` or keeps its answer back with `institutes.hold`,
 * runs an operation and compares `signedIn` and `savedIds` with the expected people. The order of
 * the sign-ins matters: the last person is the active one and stands last in the saved list.
 * Operations are queued one by one while token renewals run beside them, and several tests aim at
 * that overlap.
 */
import { QueryObserver } from '@tanstack/react-query';
import * as SecureStore from 'expo-secure-store';

import { serveInstitutes } from '../../server/testing/institute';
import { apiClient } from '../http/client';
import { getErrorStatus } from '../http/errors';
import { fetchInstituteByCode } from '../institute/api';
import { fetchUnreadCount } from '../notifications/unreadCount';
import { queryClient } from '../queryClient';
import { phone } from '../storage/testing';
import { getAccountTokens, getActiveAccountId, listAccounts, setActiveAccountId } from './accounts';
import { me } from './authCalls';
import { changeSession } from './changes';
import { authOperations } from './operations';
import { forgetSession, refreshAccount, type SessionLost } from './refresh';
import { useAuthStore } from './store';
import { signInAs, startWithNewPhone } from './testing';
import { ACCESS_TOKEN_KEY, persistTokens, tokensOf } from './tokens';

const { cancelAddAccount, changePassword, login, logout, removeSavedAccount, startAddAccount, switchAccount } =
  authOperations;
const institutes = serveInstitutes();
startWithNewPhone();

const ADMIN = 'alnoor-admin';
const TEACHER = 'alnoor-teacher';
const SECRETARY = 'alnoor-secretary';
const OTHER_ADMIN = 'amal-admin';

/** Who the screen, the phone and the server take for the signed-in person: always the same one. */
async function signedIn() {
  const shown = useAuthStore.getState();
  const stored = await getActiveAccountId();
  // `me()` goes out with the active token, so its answer tells whose token that is. With nobody
  // active the server isn't asked, and all three values must be null.
  const served = stored && (await me()).id;
  expect([shown.activeAccountId, stored, served]).toEqual(Array(3).fill(shown.user?.id ?? null));
  return served;
}

const savedIds = async () => (await listAccounts()).map(({ userId }) => userId);

describe('signing in', () => {
  test('takes the code and the name as people type them, and saves the account last', async () => {
    await signInAs('teacher@alnoor.test');
    startAddAccount();
    await signInAs('admin@amal.test');
    const user = await login({ tenantCode: ' AlNoor ', identifier: '0991 234 567', password: 'sample-pass' });

    expect(user.id).toBe(TEACHER);
    expect(await signedIn()).toBe(TEACHER);
    expect(useAuthStore.getState().addingAccount).toBe(false);
    // The teacher was saved first. `saveAccount` takes the old entry out and appends the new one,
    // so teacher, other admin becomes other admin, teacher, without a duplicate.
    expect(await listAccounts()).toEqual([
      expect.objectContaining({ userId: OTHER_ADMIN, tenantCode: 'amal', tenantId: 'institute-amal' }),
      expect.objectContaining({ userId: TEACHER, tenantCode: 'alnoor', tenantId: 'institute-alnoor', role: 'TEACHER' }),
    ]);
  });

  test('that fails leaves whoever is signed in alone, also when the new tokens are refused at once', async () => {
    await signInAs('admin@alnoor.test');
    const before = new Map(phone.values);
    // The login itself succeeds, and its new token is refused one step later. `signIn` saves the
    // account only after both answers, so the storage must still equal the copy taken before.
    await institutes.fault({ method: 'GET', path: '/auth/me', status: 401 });

    await expect(signInAs('teacher@alnoor.test')).rejects.toMatchObject({ response: { status: 401 } });

    expect(phone.values).toEqual(before);
    expect(await signedIn()).toBe(ADMIN);
  });

  test('while the saved accounts can not be read fails, and loses none of them', async () => {
    await signInAs('admin@alnoor.test');
    const { getItemAsync } = jest.mocked(SecureStore);
    const read = getItemAsync.getMockImplementation()!;
    // Only the list of accounts is unreadable. `saveAccount` reads it before it writes, so the
    // sign-in fails there; taking the failure for an empty list would leave the teacher as the
    // only saved account.
    getItemAsync.mockImplementation((key) =>
      key === 'dorvanta_accounts' ? Promise.reject(new Error('The phone is busy')) : read(key),
    );
    await expect(signInAs('teacher@alnoor.test')).rejects.toThrow('The phone is busy');
    getItemAsync.mockImplementation(read);
    expect(await savedIds()).toEqual([ADMIN]);
  });
});

test.each([
  ['signing in to it', '/auth/login', () => signInAs('teacher@alnoor.test')],
  ['choosing a saved one', '/auth/me', () => switchAccount(OTHER_ADMIN)],
])('going back from adding an account ends %s, however late the answer comes', async (_, path, add) => {
  await signInAs('admin@amal.test');
  await signInAs('admin@alnoor.test');
  startAddAccount();
  const method = path === '/auth/me' ? 'GET' : 'POST';
  // Counted rather than merely looked for, because the two sign-ins above have already used these
  // paths.
  const asked = async () => (await institutes.requests()).filter((request) => request.path === path).length;
  const before = await asked();
  const release = await institutes.hold({ method, path });
  // The error thrown by `unlessGoneBack` becomes false here, and catching it at once keeps the
  // rejection from going unhandled while the answer is released.
  const adding = add().catch(() => false);
  while ((await asked()) === before) await wait(5);

  // Must come after the request was seen: `unlessGoneBack` notes the count of cancellations when
  // it starts to wait, so an earlier cancellation would go unnoticed and the late answer would
  // switch accounts.
  cancelAddAccount();
  await release();

  expect(await adding).toBe(false);
  expect(await savedIds()).toEqual([OTHER_ADMIN, ADMIN]);
  expect(await signedIn()).toBe(ADMIN);
});

describe('switching', () => {
  // Leaves the admin active and the teacher saved, with the list in the order teacher, admin.
  beforeEach(async () => {
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');
  });

  test('shows the other person, whose records a screen that stays reads anew', async () => {
    // Plays a screen that stays mounted during the switch. Its query reads the name of whoever
    // owns the active token.
    const unread = new QueryObserver(queryClient, { queryKey: ['unread'], queryFn: async () => (await me()).fullName });
    const seen: unknown[] = [];
    const stop = unread.subscribe(({ data }) => seen.push(data));
    await unread.refetch();

    await expect(switchAccount(TEACHER)).resolves.toBe(true);
    // Taken before anything else is awaited: the cache has just been emptied, so the former
    // person's name must be gone although the new one hasn't arrived. The wait after it leaves
    // time for the new read.
    const atOnce = unread.getCurrentResult().data;
    await wait(100);
    stop();

    expect(atOnce).toBeUndefined();
    expect(seen.at(-1)).toBe(useAuthStore.getState().user?.fullName);
    expect(await signedIn()).toBe(TEACHER);
  });

  test.each([
    ['no answer', () => institutes.fault({ method: 'GET', path: '/auth/me', drop: true })],
    ['a fault of the server', () => institutes.fault({ method: 'GET', path: '/auth/me', status: 500 })],
    [
      'no answer to the renewal of the token',
      async () => {
        // The 401 makes the client ask for a new token, and that request gets no answer. It stays
        // open whether the session still works, so the account must not be given up.
        await institutes.fault({ method: 'GET', path: '/auth/me', status: 401 });
        await institutes.fault({ method: 'POST', path: '/auth/refresh', drop: true });
      },
    ],
  ])('that ends with %s leaves the former person whole', async (_name, failOnce) => {
    const before = new Map(phone.values);
    await failOnce();

    await expect(switchAccount(TEACHER)).rejects.toThrow();

    expect(phone.values).toEqual(before);
    expect(await signedIn()).toBe(ADMIN);
    // The fault is used up by now, so the same switch succeeds at the second try.
    await expect(switchAccount(TEACHER)).resolves.toBe(true);
  });

  test('to an account whose session has ended leads to the sign-in screen, with the former one in its list', async () => {
    // The teacher's tokens are still on the phone but no longer work. The lost session then
    // carries a refresh token, which is what makes `switchAccount` open the sign-in screen instead
    // of staying with the admin.
    await institutes.revoke(TEACHER);

    await expect(switchAccount(TEACHER)).resolves.toBe(false);

    expect(await signedIn()).toBeNull();
    expect(useAuthStore.getState().wantedSessionEnded).toBe(true);
    expect(useAuthStore.getState().accounts.map(({ userId }) => userId)).toEqual([ADMIN]);
    await expect(switchAccount(ADMIN)).resolves.toBe(true);
  });

  test('to an account without tokens only takes it off the list', async () => {
    // One missing token is enough: `getAccountTokens` gives null unless both are there. No session
    // was refused here, so the admin stays on screen.
    phone.values.delete(`dorvanta_acct_${TEACHER}_refresh`);

    await expect(switchAccount(TEACHER)).resolves.toBe(false);

    expect(await savedIds()).toEqual([ADMIN]);
    expect(await signedIn()).toBe(ADMIN);
  });

  test('never lets a press on the former screen count as the next person', async () => {
    const presses: Promise<unknown>[] = [];
    const press = () => {
      // What counts is the person on screen at the moment of the press, whatever the storage
      // already holds.
      const isFormerScreen = useAuthStore.getState().user?.id === ADMIN;
      if (isFormerScreen) presses.push(apiClient.post('/notifications/read-all').catch(() => undefined));
    };
    const { getItemAsync, setItemAsync } = jest.mocked(SecureStore);
    const [read, write] = [getItemAsync.getMockImplementation()!, setItemAsync.getMockImplementation()!];
    // Reading the active token takes 60 ms and a write only 5, so a press made just before the
    // screen changes could pick up its token after the teacher's has been stored.
    getItemAsync.mockImplementation((key) => (key === ACCESS_TOKEN_KEY ? wait(60) : wait(0)).then(() => read(key)));
    setItemAsync.mockImplementation((...written) => wait(5).then(() => write(...written)));
    const pressing = setInterval(press, 1);

    await switchAccount(TEACHER);
    clearInterval(pressing);
    await Promise.all(presses);
    getItemAsync.mockImplementation(read);
    setItemAsync.mockImplementation(write);

    const marked = (await institutes.requests()).filter(({ path }) => path === '/notifications/read-all');
    // Without a single press the next check would pass without having tested anything.
    expect(presses.length).toBeGreaterThan(0);
    expect(marked.filter(({ userId }) => userId === TEACHER)).toEqual([]);
  });
});

test('what one person began is not ended in the name of the next', async () => {
  await signInAs('teacher@alnoor.test');
  await signInAs('admin@alnoor.test');
  const release = await institutes.hold({ method: 'GET', path: '/notifications/unread-count' });
  // The second request starts only when the first is answered. By then the teacher is active, and
  // it would mark the teacher's notifications as read.
  const twoSteps = fetchUnreadCount().then(() => apiClient.post('/notifications/read-all'));
  await untilRequested('/notifications/unread-count');

  await switchAccount(TEACHER);

  await Promise.all([release(), expect(twoSteps).rejects.toThrow('canceled')]);
  expect((await institutes.requests()).filter(({ path }) => path === '/notifications/read-all')).toEqual([]);
});

describe('a token renewed while another account takes over', () => {
  beforeEach(async () => {
    await signInAs('admin@amal.test');
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');
    // From here the next request of the admin needs a renewed token first, and so does a switch to
    // the teacher. The saved order is other admin, teacher, admin.
    await institutes.expireTokens();
  });

  test('stays with the person it was renewed for', async () => {
    const release = await institutes.hold({ method: 'POST', path: '/auth/refresh' });
    const asked = me();
    await untilRequested('/auth/refresh');

    await expect(switchAccount(TEACHER)).resolves.toBe(true);

    await Promise.all([release(), expect(asked).rejects.toThrow('canceled')]);
    expect(await signedIn()).toBe(TEACHER);
    // Going back works only if the admin's saved tokens are still usable after the renewal that
    // ended during the switch.
    await expect(switchAccount(ADMIN)).resolves.toBe(true);
    expect(await signedIn()).toBe(ADMIN);
  });

  // The columns are the failure of the held renewal, the status that the waiting request reports,
  // and who is still saved. Without an answer there is no status, hence undefined.
  test.each([
    ['refused takes only that person off the phone', { status: 401 }, 401, [OTHER_ADMIN, TEACHER]],
    ['left without an answer takes nobody off the phone', { drop: true }, undefined, [OTHER_ADMIN, TEACHER, ADMIN]],
  ])('and %s', async (_name, failure, status, remaining) => {
    const release = await institutes.hold({ method: 'POST', path: '/auth/refresh', ...failure });
    const asked = me().catch(getErrorStatus);
    await untilRequested('/auth/refresh');

    await expect(switchAccount(TEACHER)).resolves.toBe(true);
    await release();

    expect(await asked).toBe(status);
    expect(await savedIds()).toEqual(remaining);
    expect(await signedIn()).toBe(TEACHER);
  });

  test('is not even asked for when the refusal comes after the switch', async () => {
    const release = await institutes.hold({ method: 'GET', path: '/notifications/unread-count', status: 401 });
    const asked = fetchUnreadCount().catch(getErrorStatus);
    await untilRequested('/notifications/unread-count');

    await switchAccount(TEACHER);
    await release();

    expect(await asked).toBe(401);
    const renewals = (await institutes.requests()).filter(({ path }) => path === '/auth/refresh');
    // The one renewal belongs to the switch, since the teacher's token had expired as well. The
    // admin's late 401 must not add a second.
    expect(renewals).toHaveLength(1);
    expect(await savedIds()).toEqual([OTHER_ADMIN, TEACHER, ADMIN]);
  });

  test('does not outlive a sign-in to the same account', async () => {
    // The refusal concerns the tokens from before the new sign-in. It must not remove the account
    // that was just saved, and the waiting `me()` has to end with an answer for the admin.
    const release = await institutes.hold({ method: 'POST', path: '/auth/refresh', status: 401 });
    const asked = me();
    await untilRequested('/auth/refresh');

    await signInAs('admin@alnoor.test');
    await release();

    expect((await asked).id).toBe(ADMIN);
    expect(await signedIn()).toBe(ADMIN);
  });

  test('and lost is forgotten no more once the person has signed in again', async () => {
    await institutes.revoke(ADMIN);
    // The failure is kept as a value and handed to `forgetSession` only after the new sign-in. It
    // is out of date by then, because the account has other tokens.
    const lost: SessionLost = await refreshAccount(ADMIN).catch((failure) => failure);
    await signInAs('admin@alnoor.test');
    await forgetSession(lost);
    expect(await signedIn()).toBe(ADMIN);
  });
});

describe('signing out', () => {
  // The admin is on show, and the list reads teacher, other admin, admin. The tests below depend
  // on this order, in which the remaining accounts are tried.
  beforeEach(async () => {
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@amal.test');
    await signInAs('admin@alnoor.test');
  });

  test('goes on with the first saved account that still works, and asks nobody to sign in on the way', async () => {
    // The teacher comes first in the list but can't be opened any more, so `logout` has to move on
    // to the other admin and drop the teacher on the way.
    await institutes.revoke(TEACHER);
    // Collects whoever the store shows in between. A sign-in screen, even for a moment, would add
    // undefined to the set.
    const shown = new Set<string | undefined>();
    const stop = useAuthStore.subscribe(({ user }) => shown.add(user?.id));
    const asked: Promise<unknown>[] = [];
    const screenOfTheLeaving = setInterval(() => asked.push(fetchUnreadCount().catch(getErrorStatus)), 1);
    await logout();
    clearInterval(screenOfTheLeaving);
    await Promise.all(asked);
    stop();
    expect([...shown]).toEqual([ADMIN, OTHER_ADMIN]);
    expect(await savedIds()).toEqual([OTHER_ADMIN]);
    expect(await signedIn()).toBe(OTHER_ADMIN);
  });

  test('ends the account that is on show, not one that another page of the browser has gone over to', async () => {
    const firstPage = useAuthStore.getState();
    await signInAs('secretary@alnoor.test');
    // Puts the admin back on screen while the storage already belongs to the secretary, as on a
    // page that hasn't noticed the change made by another.
    useAuthStore.setState(firstPage);

    await logout();

    expect(await savedIds()).toEqual([TEACHER, OTHER_ADMIN, SECRETARY]);
    // The secretary was last in the list but is still the active account in storage, and
    // `continueWithRemainingAccount` tries the active one first.
    expect(await signedIn()).toBe(SECRETARY);
    const ended = (await institutes.requests()).filter(({ path }) => path === '/auth/logout');
    expect(ended).toEqual([expect.objectContaining({ userId: ADMIN, status: 204 })]);
  });

  test('pressed twice leaves the next account signed in', async () => {
    // Both calls note the admin as the one leaving. When the second gets its turn the teacher is
    // on show, so it does nothing.
    await Promise.all([logout(), logout()]);
    expect(await savedIds()).toEqual([TEACHER, OTHER_ADMIN]);
    expect(await signedIn()).toBe(TEACHER);
  });

  test('without a connection ends at the sign-in screen, and the next start tries the last account', async () => {
    await institutes.fault({ method: 'POST', path: '/auth/logout', drop: true });
    // Two failures, one for each remaining account. After both, the last in the list is made
    // active in storage while the screen shows nobody.
    await institutes.fault({ method: 'GET', path: '/auth/me', times: 2, drop: true });

    await logout();

    // `signedIn` can't be used here, because the screen and the storage differ on purpose.
    expect(useAuthStore.getState()).toMatchObject({ user: null, activeAccountId: OTHER_ADMIN });
    expect((await me()).id).toBe(OTHER_ADMIN);
  });

  test('and every other change at once end with one person signed in everywhere', async () => {
    // The operations run in the order written. The sign-out was meant for the admin, who is no
    // longer on show after the first switch, so it does nothing. The secretary is then appended,
    // and removing the teacher turns teacher, other admin, admin, secretary into the expected
    // three.
    await Promise.all([
      switchAccount(TEACHER),
      me().catch(getErrorStatus),
      logout(),
      signInAs('secretary@alnoor.test'),
      switchAccount(OTHER_ADMIN),
      removeSavedAccount(TEACHER),
    ]);
    expect(await signedIn()).toBe(OTHER_ADMIN);
    expect(await savedIds()).toEqual([OTHER_ADMIN, ADMIN, SECRETARY]);
  });
});

describe('one failed read of the saved accounts', () => {
  const { getItemAsync } = jest.mocked(SecureStore);
  const read = getItemAsync.getMockImplementation()!;
  afterEach(() => getItemAsync.mockImplementation(read));

  test.each([
    ['signing out', logout],
    ['switching', () => switchAccount(TEACHER)],
    ['signing in', () => signInAs('admin@amal.test')],
  ])('in %s leaves one person signed in everywhere, or nobody, and a way on', async (_name, change) => {
    // Repeats the change with a later read failing in each round. If it reads the list three
    // times, rounds 0, 1 and 2 fail at the first, second and third read; in round 3 the count only
    // falls to 0, so nothing has failed and the loop ends.
    for (let readsBefore = 0, hasFailed = true; hasFailed; readsBefore++) {
      // Signing both in again gives the rounds the same start, whatever the failure before has
      // left behind.
      await signInAs('teacher@alnoor.test');
      await signInAs('admin@alnoor.test');
      let readsLeft = readsBefore;
      getItemAsync.mockImplementation(async (key) => {
        // The count falls only for reads of the list. Once it is below 0 later reads succeed, so a
        // round has one failure at most.
        if (key === 'dorvanta_accounts' && readsLeft-- === 0) throw new Error('The phone is busy');
        return read(key);
      });
      await change().catch(() => undefined);
      hasFailed = readsLeft < 0;
      getItemAsync.mockImplementation(read);

      // With nobody on screen the storage may still name an account, so there is nothing to
      // compare.
      if (useAuthStore.getState().user) await signedIn();
      await fetchInstituteByCode('alnoor');
      await expect(switchAccount(TEACHER)).resolves.toBe(true);
      await signedIn();
    }
  });
});

describe('a new password', () => {
  test('counts as set when the line is lost right after it', async () => {
    await signInAs('newcomer@alnoor.test');
    // The password is already changed when this read of the user fails, so `changePassword` falls
    // back on the known user with `mustChangePassword` set to false.
    await institutes.fault({ method: 'GET', path: '/auth/me', drop: true });

    await changePassword('sample-pass', 'another-pass');

    expect(useAuthStore.getState().user).toMatchObject({ id: 'alnoor-newcomer', mustChangePassword: false });
    // Makes the check depend on the stored refresh token too: it must be one that the server still
    // accepts after the change.
    await institutes.expireTokens();
    expect(await signedIn()).toBe('alnoor-newcomer');
  });

  test('whose answer was lost counts as set when the same one is sent again, and no other one does', async () => {
    await signInAs('newcomer@alnoor.test');
    // The server sets the new password, but the phone doesn't hear of it and reports a failure.
    await institutes.fault({ method: 'POST', path: '/auth/change-password', loseAnswer: true });
    await expect(changePassword('sample-pass', 'another-pass')).rejects.toThrow();

    // The old password is refused now. Signing in with this third one fails as well, so the
    // original 401 is passed on; the next try, with the password that was really set, signs in and
    // counts as done.
    await expect(changePassword('sample-pass', 'a third pass')).rejects.toMatchObject({ response: { status: 401 } });
    expect(useAuthStore.getState().user?.mustChangePassword).toBe(true);
    await changePassword('sample-pass', 'another-pass');

    expect(useAuthStore.getState().user?.mustChangePassword).toBe(false);
    await institutes.expireTokens();
    expect(await signedIn()).toBe('alnoor-newcomer');
  });

  test("is nobody else's when another person takes over before its turn", async () => {
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');

    // Not awaited, so the password change queues behind the switch. It noted the admin as its
    // owner when called, finds the teacher on show at its turn and fails before sending anything.
    const switched = switchAccount(TEACHER);
    await expect(changePassword('sample-pass', 'another-pass')).rejects.toThrow();

    expect(await switched).toBe(true);
    expect((await institutes.requests()).filter(({ path }) => path === '/auth/change-password')).toEqual([]);
  });

  test('gives its tokens to nobody else when another page of the browser takes over meanwhile', async () => {
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');
    const others = (await getAccountTokens(TEACHER))!;
    const release = await institutes.hold({ method: 'POST', path: '/auth/change-password' });
    const changed = changePassword('sample-pass', 'another-pass');
    await untilRequested('/auth/change-password');

    // Changes the storage directly and leaves this page's store alone, as another page would. The
    // new tokens arrive while the admin is still on screen but the teacher is active in storage.
    await changeSession(async () => {
      await setActiveAccountId(TEACHER);
      await persistTokens(others);
    });
    await release();

    await changed;
    expect(await getAccountTokens(TEACHER)).toEqual(others);
    expect(await tokensOf(TEACHER)).toEqual(others);
  });

  test('is not set when the old one was wrong, and the person stays signed in', async () => {
    await signInAs('newcomer@alnoor.test');
    // The server still reports a temporary password, so nothing was changed earlier and the 401 is
    // passed on without trying to sign in.
    await expect(changePassword('wrong-pass', 'another-pass')).rejects.toMatchObject({ response: { status: 401 } });
    expect(useAuthStore.getState().user?.mustChangePassword).toBe(true);
    expect(await signedIn()).toBe('alnoor-newcomer');
  });
});

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * An earlier request to the same path ends the wait at once, so this suits only paths that the
 * test hasn't used yet.
 */
async function untilRequested(path: string) {
  while (!(await institutes.requests()).some((request) => request.path === path)) {
    await wait(5);
  }
}
