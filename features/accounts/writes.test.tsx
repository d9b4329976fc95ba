/*
 * Runs the account hooks against the test server and checks what the app shows after a write. The
 * cases cover creating an account twice, switching one on, renaming one's own and loading the
 * permissions after a failure. An admin is signed in before each test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { getErrorStatus } from '../../core/http/errors';
import { queryClient } from '../../core/queryClient';
import { useAuth } from '../../core/session/operations';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { createUser, listUsers } from './api';
import { useCreateUser, usePermissions, useSetUserActive, useUpdateUser, useUsers } from './queries';
import type { NewUserBody } from './records';

const institutes = serveInstitutes();
startWithNewPhone();
beforeEach(() => signInAs('admin@alnoor.test'));

const nour: NewUserBody = {
  fullName: 'نور الصبّاغ',
  role: 'TEACHER',
  email: 'Nour@alnoor.test',
  password: '12345678',
  isActive: true,
};

describe('a new account', () => {
  const startCreating = async () => {
    // The list searched by the new e-mail address is loaded before anything is created, so the
    // cache holds a state from before the account existed.
    const { result } = renderHook(() => ({ namesakes: useUsers({ search: nour.email }), ...useCreateUser() }), inApp);
    await waitFor(() => expect(result.current.namesakes.isSuccess).toBe(true));
    // A refusal is returned, not thrown, so the tests can read its status like any other result.
    return (body: NewUserBody) => act(() => result.current.mutateAsync(body).catch((refusal) => refusal));
  };

  test('counts as created if the browser sent it twice, but not if it existed before', async () => {
    const create = await startCreating();
    // Goes past the hook and stands for the first copy of a request that was sent twice. The
    // hook's own attempt then meets an existing account and still has to give back the same id.
    const { id } = await createUser(nour);
    expect(await create(nour)).toMatchObject({ id });

    const [old] = (await listUsers({ search: 'accountant@alnoor.test' })).data;
    // Name, role and e-mail all match the old account. What remains to tell the cases apart is
    // that this account was there beforehand, so the 409 must come through.
    const again = { ...nour, fullName: old!.fullName, role: old!.role, email: old!.email! };
    expect(getErrorStatus(await create(again))).toBe(409);
  });

  test("isn't taken for the one that a colleague has just created for this person with another role", async () => {
    const create = await startCreating();
    // Differs from the hook's request only in the role, which is enough to make it somebody else's
    // account.
    await createUser({ ...nour, role: 'ADMIN' });
    expect(getErrorStatus(await create(nour))).toBe(409);
  });
});

test('the list shows an account as active once the write that activates it ends', async () => {
  const { result } = renderHook(
    () => ({ users: useUsers({ role: 'ACCOUNTANT', page: 1, limit: 50 }), setActive: useSetUserActive() }),
    inApp,
  );
  const isActive = () => result.current.users.data?.data.find(({ id }) => id === 'alnoor-disabled')?.isActive;
  await waitFor(() => expect(isActive()).toBe(false));
  // Slows down the reload of the list, so that a write that ended without waiting for it would be
  // noticed.
  await institutes.fault({ method: 'GET', path: '/users', delayMs: 100 });
  await act(() => result.current.setActive.mutateAsync({ id: 'alnoor-disabled', isActive: true }));
  // No query may still be loading at the moment the write ends. Otherwise the switch could show
  // the old state for a while.
  expect(queryClient.isFetching()).toBe(0);
  await waitFor(() => expect(isActive()).toBe(true));
});

test('a change of the own account is seen wherever the person is named', async () => {
  const { result } = renderHook(() => ({ auth: useAuth(), update: useUpdateUser() }), inApp);
  const change = (id: string, fullName: string) =>
    act(() => result.current.update.mutateAsync({ id, changes: { fullName } }));
  await change('alnoor-admin', 'سامر الجديد');
  // Renames somebody else as well. The checks below come after both writes, so they also show that
  // this name doesn't end up on the signed-in user.
  await change('alnoor-admin2', 'ليلى الجديدة');
  await waitFor(() => expect(result.current.auth.accounts[0]?.fullName).toBe('سامر الجديد'));
  expect(result.current.auth.user?.fullName).toBe('سامر الجديد');
});

test('permissions are requested again until they are loaded', async () => {
  await institutes.fault({ method: 'GET', path: '/permissions/me', status: 503 });
  const { result } = renderHook(usePermissions, inApp);
  // The first answer is a 503, and the repeated request comes after a pause. waitFor gives up
  // after one second by default, hence the longer limit.
  await waitFor(() => expect(result.current.can('student', 'create')).toBe(true), { timeout: 4000 });
});
