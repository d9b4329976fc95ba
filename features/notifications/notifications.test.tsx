/*
 * Tests the notification screens together with the requests they send, against a served test
 * institute, and the limit on recipients on its own. A typical test signs someone in, renders a
 * screen, presses its controls by test ID or label, and then checks both what is shown and which
 * bodies were sent. Some tests sign in a second person to see what reached them.
 */
import { act, fireEvent, screen, waitForElementToBeRemoved } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { deleteNotifications, fetchMyNotifications, sendNotification } from './api';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { addRecipients } from './recipients';
import { NotificationPreferencesScreen } from './screens/NotificationPreferencesScreen';
import { NotificationsScreen } from './screens/NotificationsScreen';

/**
 * Answers the requests of the tests below and records them. `fault` makes it drop or delay the
 * ones that match.
 */
const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Signing in comes first, so that the screen's first requests are already made as this person.
 */
async function show(Screen: ComponentType, email: string) {
  await act(() => signInAs(email));
  renderInApp(
    <>
      <Screen />
      <AppAlertHost />
    </>,
  );
}

/**
 * The find queries wait for the element, so a press may directly follow the one that makes its
 * target appear.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);
/**
 * Reads are left out, so the result holds only the bodies of writes, in the order in which they
 * were recorded.
 */
const bodiesSentTo = async (path: string) =>
  (await institutes.requests())
    .filter((request) => request.path === path && request.method !== 'GET')
    .map(({ body }) => body);

/**
 * Asks the API directly, without a screen. It leaves this person signed in, so a test that goes on
 * as someone else must sign in again.
 */
async function titlesReaching(email: string) {
  await act(() => signInAs(email));
  return (await fetchMyNotifications()).data.map(({ title }) => title);
}

test('an announcement reaches everyone picked in any search once, until it is deleted for all recipients', async () => {
  await show(NotificationsScreen, 'admin@alnoor.test');
  await press('notifications-compose');
  await type('announce-search', 'وليد');
  await press('announce-user-alnoor-guardian');
  await type('announce-search', 'سامر');
  await press('announce-user-alnoor-admin');
  await type('announce-title', ' اجتماع ');
  await type('announce-body', 'يوم الخميس');
  // The button is looked up once and pressed twice in a row, with no wait in between, to show that
  // a second press during sending has no effect.
  const send = screen.getByTestId('announce-send');
  fireEvent.press(send);
  fireEvent.press(send);

  await screen.findByText('اجتماع');
  // A list with one body proves that only one request was sent. It also shows that recipients of
  // both searches are kept in the order of picking, and that the spaces around the title were
  // trimmed.
  expect(await bodiesSentTo('/notifications/send')).toEqual([
    {
      userIds: ['alnoor-guardian', 'alnoor-admin'],
      category: 'general',
      title: 'اجتماع',
      body: 'يوم الخميس',
      urgent: false,
    },
  ]);
  // The admin's screen is removed before the guardian signs in, so it can't load anything on the
  // guardian's behalf.
  screen.unmount();
  expect(await titlesReaching('guardian@alnoor.test')).toContain('اجتماع');

  await show(NotificationsScreen, 'admin@alnoor.test');
  // The long press starts the selection with this notification already in it, so the action can be
  // pressed at once.
  fireEvent(await screen.findByText('اجتماع'), 'longPress');
  await press('selection-action');
  fireEvent.press(await screen.findByRole('button', { name: 'حذف لدى الجميع' }));
  await waitForElementToBeRemoved(() => screen.queryByText('اجتماع'));
  expect(await titlesReaching('guardian@alnoor.test')).not.toContain('اجتماع');
});

test("selected notifications that are no longer in the list aren't deleted", async () => {
  await signInAs('admin@alnoor.test');
  // Sent one after the other, so that their order in the list is certain.
  for (const title of ['اجتماع', 'رحلة']) {
    await sendNotification({ userIds: ['alnoor-admin'], category: 'general', title, body: '…', urgent: false });
  }
  await show(NotificationsScreen, 'admin@alnoor.test');
  fireEvent(await screen.findByText('اجتماع'), 'longPress');
  fireEvent.press(screen.getByText('رحلة'));
  await screen.findByText('2 محدَّد');

  // The newest comes first: "رحلة" was sent last, so it is the first of the two.
  const [trip, meeting] = (await fetchMyNotifications()).data;
  // Deleted through the API and not on the screen, so the screen still counts it as selected until
  // its queries are fetched again.
  await deleteNotifications({ ids: [trip!.id], scope: 'all' });
  await act(() => queryClient.refetchQueries());
  await screen.findByText('1 محدَّد');
  await press('selection-action');
  fireEvent.press(await screen.findByRole('button', { name: 'حذف لدى الجميع' }));
  await waitForElementToBeRemoved(() => screen.queryByText('اجتماع'));
  // Earlier deletions are recorded too, so only the last body is compared. It must hold the one
  // remaining ID, although two were selected.
  expect((await bodiesSentTo('/notifications/bulk-delete')).at(-1)).toEqual({ ids: [meeting!.id], scope: 'all' });
});

test("if recipients can't be loaded, the picker offers to retry instead of showing an empty list", async () => {
  await show(NotificationsScreen, 'secretary@alnoor.test');
  // Set before the picker opens, so that its first request for people is the one that fails.
  await institutes.fault({ method: 'GET', path: '/users', drop: true });
  await press('notifications-compose');

  const retry = await screen.findByRole('button', { name: 'إعادة المحاولة' });
  // The empty note would claim that nobody matches, which isn't known after a failed request.
  expect(screen.queryByText('لا نتائج')).toBeNull();
  fireEvent.press(retry);
  expect(await screen.findByTestId('announce-user-alnoor-admin')).toBeOnTheScreen();
});

test('at most 200 recipients can be picked, in the order of the list and without duplicates', () => {
  const people = (count: number) => Array.from({ length: count }, (_, n) => ({ id: `${n}`, fullName: `اسم ${n}` }));
  // The second call brings 240 people, 190 of whom are already picked. Of the 50 new ones, 10 fit,
  // and the last 40 are dropped.
  const picked = addRecipients(addRecipients(new Map(), people(190)), people(240));
  expect([...picked.keys()]).toEqual(people(200).map(({ id }) => id));
});

test('a guardian changes one category for one child', async () => {
  await show(NotificationPreferencesScreen, 'guardian@alnoor.test');
  // The screen has a calendar switch for each child, and the first child's is used.
  const [first] = await screen.findAllByRole('switch', { name: 'التقويم' });
  // Slows down further reads of the preferences, which leaves time for the new count to appear
  // before a fresh answer does.
  await institutes.fault({ method: 'GET', path: '/notifications/preferences', delayMs: 500 });
  fireEvent(first!, 'valueChange', false);

  expect(await screen.findByText('5 من 6 فئات مفعّلة', undefined, { interval: 5 })).toBeOnTheScreen();
  // Only the switched category is sent, so the other five can't be overwritten with older values.
  expect(await bodiesSentTo('/notifications/preferences/student-1')).toEqual([{ calendar: false }]);
});
