/*
 * Runs `apiClient` against a test server and checks what follows a 401: one renewal shared by the
 * waiting requests, a single repeat of each, and a sign-out only when the renewal itself is
 * refused. The tests sign in, let the tokens run out or plan a fault for a path, send requests,
 * then count the calls to `/auth/refresh` and look at the auth store. The last two check which
 * requests count as deletions and play the eraser.
 */
import { serveInstitutes } from '../../server/testing/institute';
import { listAccounts } from '../session/accounts';
import { useAuthStore } from '../session/store';
import { signInAs, startWithNewPhone } from '../session/testing';
import { strings } from '../text/strings';
import { apiClient } from './client';
import { isEraseRequest, onEraser } from './eraser';
import { getErrorMessage, getErrorStatus } from './errors';

const institutes = serveInstitutes();
startWithNewPhone();

const renewals = async () => (await institutes.requests()).filter(({ path }) => path === '/auth/refresh').length;

describe('an access token that has run out', () => {
  beforeEach(async () => {
    await signInAs('admin@alnoor.test');
    await institutes.expireTokens();
  });

  test('is renewed once for all waiting requests, which then succeed', async () => {
    // The delay keeps the renewal under way while the other 401s come in. Without it, a late one
    // could find the new token already stored, and the sharing would go untested.
    await institutes.fault({ method: 'POST', path: '/auth/refresh', delayMs: 100 });
    const paths = ['/auth/me', '/tenant/profile', '/notifications/unread-count'];
    const replies = await Promise.all(paths.map((path) => apiClient.get(path)));
    expect(replies.map(({ status }) => status)).toEqual([200, 200, 200]);
    expect(await renewals()).toBe(1);
  });

  test('is renewed once, also for a request that is refused when the others have gone on', async () => {
    // This 401 comes after 300 ms, when `/auth/me` should have renewed the token. The client then
    // sees that the stored token differs from the one in the request's header, and repeats with it
    // instead of renewing again.
    await institutes.fault({ method: 'GET', path: '/tenant/profile', status: 401, delayMs: 300 });
    const replies = await Promise.all(['/auth/me', '/tenant/profile'].map((path) => apiClient.get(path)));
    expect(replies.map(({ status }) => status)).toEqual([200, 200]);
    expect(await renewals()).toBe(1);
  });

  test('signs the person out when its renewal is refused, and every waiting request fails with its own 401', async () => {
    await institutes.fault({ method: 'POST', path: '/auth/refresh', delayMs: 100, status: 401 });
    const asked = ['/auth/me', '/tenant/profile'].map((path) => apiClient.get(path).catch(getErrorStatus));
    expect(await Promise.all(asked)).toEqual([401, 401]);
    expect(useAuthStore.getState().user).toBeNull();
    expect(await listAccounts()).toEqual([]);
  });

  test.each([
    ['unanswered', { drop: true }, strings.common.networkError],
    ['unanswered, though the server has renewed it', { loseAnswer: true }, strings.common.networkError],
    ['to a server out of order', { status: 503 }, strings.common.genericError],
  ])('keeps the person signed in when its renewal stays %s, and a later try succeeds', async (_, how, message) => {
    const user = useAuthStore.getState().user;
    await institutes.fault({ method: 'POST', path: '/auth/refresh', delayMs: 100, ...how });
    const asked = ['/auth/me', '/tenant/profile'].map((path) => apiClient.get(path).catch(getErrorMessage));
    expect(await Promise.all(asked)).toEqual([message, message]);
    // `toBe` compares identity: the failed renewal must leave the very same user object in the
    // store, not an equal copy.
    expect(useAuthStore.getState().user).toBe(user);
    expect((await apiClient.get('/auth/me')).data).toEqual(user);
  });
});

test('a request refused again after the renewal fails, and nobody is signed out', async () => {
  await signInAs('admin@alnoor.test');
  // The first 401 leads to the renewal, the second meets the repeat. That one carries
  // `isRepeated`, so its error is thrown on; without the mark, each further 401 could start
  // another renewal.
  await institutes.fault({ method: 'GET', path: '/tenant/profile', times: 2, status: 401 });
  await expect(apiClient.get('/tenant/profile')).rejects.toMatchObject({ response: { status: 401 } });
  expect(await renewals()).toBe(1);
  expect(useAuthStore.getState().user).not.toBeNull();
});

test('a sign-in that is refused renews nothing', async () => {
  await signInAs('admin@alnoor.test');
  // Somebody is already signed in here, so there is a session that the refused sign-in could renew
  // by mistake.
  await expect(signInAs('nobody@alnoor.test')).rejects.toMatchObject({ response: { status: 401 } });
  expect(await renewals()).toBe(0);
});

test('a deletion that succeeds only after a renewal wipes the board once, a refused one never', async () => {
  await signInAs('admin@alnoor.test');
  const wipe = jest.fn();
  const stop = onEraser(wipe);
  await institutes.fault({ method: 'POST', path: '/notifications/bulk-delete', status: 409 });
  const remove = () => apiClient.post('/notifications/bulk-delete', { ids: [], scope: 'me' });

  await remove().catch(() => undefined);
  expect(wipe).not.toHaveBeenCalled();

  await institutes.expireTokens();
  // The repeat passes through the interceptors itself and plays the eraser there. The first
  // attempt ended in the error handler, whose result skips the success handler registered beside
  // it, so `wipe` is called once and not twice.
  await remove();
  stop();
  await remove();
  expect(wipe).toHaveBeenCalledTimes(1);
});

// The method is compared in lower case, and DELETE needs no URL. A POST counts only if its URL
// ends in `/bulk-delete`, with or without a slash, so a query string rules it out.
test.each([
  ['DELETE', undefined, true],
  ['post', '/students/bulk-delete', true],
  ['post', '/students/bulk-delete/', true],
  ['post', '/students/bulk-delete?dry=true', false],
  ['patch', '/students/bulk-delete', false],
  [undefined, '/students/bulk-delete', false],
])('%s %s counts as a deletion: %s', (method, url, expected) => {
  expect(isEraseRequest(method, url)).toBe(expected);
});
