/*
 * Drives the admin calendar against a test server and checks what the user sees when requests fail
 * or lose their answer. A test signs in, renders the navigator and finds controls by their Arabic
 * labels or test IDs. Faults have to be set before the request they should hit.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { apiClient } from '../../core/http/client';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { fetchCalendarEvents } from './api';
import { CalendarAdminNavigator } from './navigator';

const institute = serveInstitutes();
startWithNewPhone();

test('a failed request shows an error instead of an empty calendar, and keeps the search text', async () => {
  await signInAs('admin@alnoor.test');
  // Awaited before the screen renders or refreshes, because the fault has to be in place when the
  // read starts.
  const loseNextRead = () => institute.fault({ method: 'GET', path: '/calendar-events', drop: true });
  const retry = async () => fireEvent.press(await screen.findByRole('button', { name: 'إعادة المحاولة' }));
  await loseNextRead();
  renderInApp(<CalendarAdminNavigator />);
  await screen.findByText('تعذّر تحميل التقويم');
  expect(screen.queryByText(/لا توجد أحداث/)).toBeNull();
  await retry();

  fireEvent.press(await screen.findByTestId('calendar-search-toggle'));
  // The found event's title doesn't contain this word, so the match comes from another field. The
  // spaces around it check that searching tolerates them and, further down, that the field keeps
  // the raw text.
  fireEvent.changeText(screen.getByTestId('calendar-search'), ' القاعة ');
  await screen.findByRole('button', { name: 'اجتماع أولياء الأمور' });
  expect(screen.getAllByTestId(/^event-/)).toHaveLength(1);

  await loseNextRead();
  // Calls the pull-to-refresh handler directly; `void` keeps a returned promise from turning this
  // into an async act.
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await retry();
  expect((await screen.findByTestId('calendar-search')).props.value).toBe(' القاعة ');
  expect(screen.getAllByTestId(/^event-/)).toHaveLength(1);
});

test('going back to the calendar refetches it, and keeps the old events if that fails', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(<CalendarAdminNavigator />);
  const lookAtOneAndGoBack = async () => {
    fireEvent.press(await screen.findByRole('button', { name: 'أسبوع العلوم' }));
    await screen.findByText('مرئي للجميع');
    // Screens lower in the stack may stay mounted, so the last back button is the one on top.
    fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  };
  const meeting = () => screen.queryByRole('button', { name: 'اجتماع أولياء الأمور' });
  const reads = async () => (await institute.requests()).filter(({ path }) => path === '/calendar-events').length;
  // Lets the first load through and drops only the refetch on going back.
  await institute.fault({ method: 'GET', path: '/calendar-events', nth: 2, drop: true });
  await lookAtOneAndGoBack();
  // Without this wait, the next check could pass before the refetch had even been sent.
  await waitFor(async () => expect(await reads()).toBe(2));
  expect(meeting()).toBeOnTheScreen();

  // Deletes the event without going through the screens, so it can only disappear from the list by
  // a refetch.
  await apiClient.delete('/calendar-events/alnoor-event-meeting');
  await lookAtOneAndGoBack();
  await waitFor(() => expect(meeting()).not.toBeOnTheScreen());
});

test('a description is cleared again although the answer to the save that added it was lost', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(<CalendarAdminNavigator />);
  const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));
  await press('ورشة طرائق التدريس');
  await press('تعديل');
  const saveWith = async (description: string) => {
    fireEvent.changeText(await screen.findByPlaceholderText('تفاصيل تظهر عند فتح الحدث'), description);
    fireEvent.press(screen.getByTestId('event-submit'));
  };
  // The server carries out this save, but the app sees a connection error and can't know that the
  // description is stored.
  await institute.fault({ method: 'PATCH', path: '/calendar-events/alnoor-event-staff', loseAnswer: true });
  await saveWith('تبدأ عند التاسعة');
  await screen.findByText(/^تعذّر الاتصال/);
  // The empty text equals what the form opened with, so a form that sent only differences from
  // that would leave the stored description in place.
  await saveWith('');
  await waitFor(() => expect(screen.queryByTestId('event-submit')).not.toBeOnTheScreen());
  const events = await fetchCalendarEvents();
  expect(events.find(({ title }) => title === 'ورشة طرائق التدريس')!.description).toBeFalsy();
});
