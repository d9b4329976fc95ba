/*
 * Checks for which saved accounts a phone asks for push messages, and that signing out ends them
 * for the person who leaves. The tests start with four accounts, a granted permission and a token
 * at hand; some then plant a fault in the test server or change what the phone holds. Results are
 * read from the requests that the server recorded, except in the last test, which looks at whom a
 * message reaches.
 */
import { serveInstitutes } from '../../server/testing/institute';
import { apiClient } from '../http/client';
import { setItem } from '../storage/secureStorage';
import { phone } from '../storage/testing';
import { authOperations } from '../session/operations';
import { useAuthStore } from '../session/store';
import { signInAs, startWithNewPhone } from '../session/testing';
import { registerForPushNotifications } from './registration';
import { notifications } from './testing';

const institutes = serveInstitutes();
startWithNewPhone();

const PATH = '/notifications/device-tokens';

/** Who has asked for push messages on this phone, or to be spared them, and what the server said. */
const asked = async (path = PATH) =>
  (await institutes.requests())
    .filter((request) => request.path === path)
    .map(({ userId, status }) => `${userId} ${status}`);

// The order matters: accounts are registered in the order of these sign-ins, and the last one,
// `alnoor-admin`, is the active account.
beforeEach(async () => {
  notifications.permission = 'granted';
  notifications.token = Promise.resolve('push-token');
  await signInAs('teacher@alnoor.test');
  await signInAs('admin@amal.test');
  await signInAs('secretary@alnoor.test');
  await signInAs('admin@alnoor.test');
});

test('each saved account is registered as itself, and one that fails holds up no other', async () => {
  // Without its refresh token this account sends no registration, so the second request, which
  // fails, is the secretary's.
  phone.values.delete('dorvanta_acct_amal-admin_refresh');
  await institutes.fault({ method: 'POST', path: PATH, nth: 2, status: 500 });
  await registerForPushNotifications();
  expect(await asked()).toEqual(['alnoor-teacher 204', 'alnoor-secretary 500', 'alnoor-admin 204']);
});

test('an account whose token has run out is renewed for it, one whose session has ended stays saved', async () => {
  await institutes.expireTokens();
  await institutes.revoke('alnoor-teacher');
  const before = phone.values.get('dorvanta_accounts');
  await registerForPushNotifications();
  // Only the successes are compared, since attempts with an expired token may be recorded as well.
  expect((await asked()).filter((answer) => answer.endsWith('204'))).toEqual([
    'amal-admin 204',
    'alnoor-secretary 204',
    'alnoor-admin 204',
  ]);
  expect(phone.values.get('dorvanta_accounts')).toBe(before);
});

test('tokens without a saved account are registered too', async () => {
  // With an empty list, registration sends one request without a token of its own choosing, which
  // then counts for the active account.
  await setItem('dorvanta_accounts', '[]');
  await registerForPushNotifications();
  expect(await asked()).toEqual(['alnoor-admin 204']);
});

test('nothing is sent without permission', async () => {
  notifications.permission = 'denied';
  await registerForPushNotifications();
  expect(await asked()).toEqual([]);
});

test('signing out ends push messages for the one who leaves', async () => {
  await authOperations.logout();
  expect(await asked(`${PATH}/unregister`)).toEqual(['alnoor-admin 204']);
});

test('signing out goes on when the push token never comes', async () => {
  notifications.token = new Promise(() => {});
  jest.useFakeTimers();
  const leaving = authOperations.logout();
  // Unregistering waits 3000 ms for the token, so 5000 ms of faked time are enough to make it give
  // up.
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  await leaving;
  expect(useAuthStore.getState().user?.id).not.toBe('alnoor-admin');
});

// The active account is the fourth to be registered: with 4 its own request is the delayed one,
// with 1 the teacher's is, and its own still waits in the queue.
test.each([
  ['is on its way', 4],
  ['is still to come', 1],
])('a registration that %s when the person signs out brings them no more messages', async (_, nth) => {
  await institutes.fault({ method: 'POST', path: PATH, nth, delayMs: 200 });
  await institutes.fault({ method: 'POST', path: '/auth/logout', delayMs: 300 });
  const registering = registerForPushNotifications();
  // Signing out must not begin before the server has seen the delayed request, or the two would
  // not overlap.
  while ((await asked()).length < nth) await new Promise((resolve) => setTimeout(resolve, 5));

  await authOperations.logout();
  await registering;

  await authOperations.switchAccount('alnoor-secretary');
  // The message is addressed to both, so that the secretary's copy proves that this phone still
  // receives messages for others.
  const userIds = ['alnoor-admin', 'alnoor-secretary'];
  await apiClient.post('/notifications/send', {
    userIds,
    category: 'general',
    title: 'اجتماع',
    body: 'مساء الخميس',
    urgent: true,
  });
  expect(await institutes.pushedTo()).toEqual(['alnoor-secretary']);
});
