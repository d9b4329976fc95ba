/*
 * Runs the two notification hooks against a served institute and a simulated phone. The first
 * group signs in two accounts, feeds in notifications as the one that opened the app or as later
 * taps, and checks who is signed in afterwards. The last test counts the requests that register a
 * device. `lastHandledId` in the routing module outlives a hook and a test, so each test needs
 * notification ids that no earlier one used.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { serveInstitutes } from '../../server/testing/institute';
import { iPhoneResponseTo, notifications, responseTo } from '../push/testing';
import { authOperations } from '../session/operations';
import { useAuthStore } from '../session/store';
import { signInAs, startWithNewPhone } from '../session/testing';
import { phone } from '../storage/testing';
import { useNotificationAccountRouting, useRegisterPushToken } from './routing';

const institutes = serveInstitutes();
startWithNewPhone();

const { logout, switchAccount } = authOperations;
const signedIn = () => useAuthStore.getState().user?.id;
/**
 * Real time for the chain of storage reads and account switches to finish. Where nothing should
 * change, `waitFor` would pass at once and prove nothing.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

describe('a tapped notification', () => {
  const tap = (id: string, accountUserId: unknown) => {
    notifications.listeners.forEach((listener) => listener(responseTo(id, { accountUserId })));
    return settle();
  };

  // Both accounts end up saved, with the admin in front as the later sign-in. While `isLoading` is
  // true, the routing hook neither reads the opening notification nor listens for taps.
  beforeEach(async () => {
    notifications.opening = null;
    await signInAs('teacher@alnoor.test');
    await signInAs('admin@alnoor.test');
    useAuthStore.setState({ isLoading: false });
  });

  test('that opened the app brings up its account once, also when the screens are built anew', async () => {
    notifications.opening = responseTo('opening', { accountUserId: 'alnoor-teacher' });
    const { unmount } = renderHook(useNotificationAccountRouting);
    await waitFor(() => expect(signedIn()).toBe('alnoor-teacher'));

    await act(() => switchAccount('alnoor-admin'));
    // The same id arrives twice more, as a tap and as the opening notification of a newly mounted
    // hook. Either would bring the teacher back if the id weren't remembered.
    await tap('opening', 'alnoor-teacher');
    unmount();
    renderHook(useNotificationAccountRouting);
    await settle();

    expect(signedIn()).toBe('alnoor-admin');
  });

  test('that Android names again after a new start leads nowhere', async () => {
    notifications.opening = responseTo('days ago', { accountUserId: 'alnoor-teacher' });
    // The id is only in storage here, as after a restart, so the comparison with the stored value
    // has to stop it. The key must equal `HANDLED_KEY`.
    phone.values.set('dorvanta_handled_notification', 'days ago');
    renderHook(useNotificationAccountRouting);
    await settle();
    expect(signedIn()).toBe('alnoor-admin');
  });

  test('brings up its account on an iPhone', async () => {
    notifications.opening = iPhoneResponseTo('on an iPhone', { aps: {}, accountUserId: 'alnoor-teacher' });
    renderHook(useNotificationAccountRouting);
    await waitFor(() => expect(signedIn()).toBe('alnoor-teacher'));
  });

  test('signs in the active person whom a start without a connection left out', async () => {
    useAuthStore.setState({ user: null });
    renderHook(useNotificationAccountRouting);
    await settle();
    await tap('after the start', 'alnoor-admin');
    await waitFor(() => expect(signedIn()).toBe('alnoor-admin'));
  });

  test('changes nothing without a saved account to go to, and is handled again after another one', async () => {
    renderHook(useNotificationAccountRouting);
    await settle();
    // The first three are no usable ids and are dropped before anything is remembered.
    // 'amal-admin' is a proper text, but no saved account has it.
    for (const nobody of [undefined, '', 7, 'amal-admin']) await tap(`for ${nobody}`, nobody);
    expect(signedIn()).toBe('alnoor-admin');

    // However long a busy machine takes for it.
    const bringsUp = async (id: string, accountUserId: string) => {
      await tap(id, accountUserId);
      await waitFor(() => expect(signedIn()).toBe(accountUserId));
    };
    await bringsUp('first', 'alnoor-teacher');
    await bringsUp('second', 'alnoor-admin');
    // Only the latest id is kept, so 'first' counts as new once 'second' has been handled.
    await bringsUp('first', 'alnoor-teacher');
  });
});

test('the phone is registered for each person who signs in, also for one who comes back', async () => {
  const registered = async () =>
    (await institutes.requests()).filter(({ path }) => path === '/notifications/device-tokens').length;
  renderHook(useRegisterPushToken);

  await act(() => signInAs('admin@alnoor.test'));
  await settle();
  // A new `user` object with the same id: the effect depends on the id alone, so the count stays
  // at 1. Signing out clears the id, and the next sign-in registers again.
  act(() => useAuthStore.setState(({ user }) => ({ user: user && { ...user, fullName: 'اسم جديد' } })));
  await settle();
  expect(await registered()).toBe(1);

  await act(logout);
  await act(() => signInAs('admin@alnoor.test'));
  await settle();
  expect(await registered()).toBe(2);
});
