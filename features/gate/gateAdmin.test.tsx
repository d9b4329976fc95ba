/*
 * Runs the gate administration through its real navigator against a test server, and checks what
 * an administrator sees. Most cases open a device by its name, act on its pages and wait for text
 * to appear or vanish. Faults and direct API calls change the server's behaviour or data behind
 * the app's back, so their place between the user's steps matters.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { apiClient } from '../../core/http/client';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { GateDevicesAdminNavigator } from './navigator';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Returns once the health heading is visible, so a test can go on from the device's page.
 */
async function openDevice(name: string) {
  await signInAs('admin@alnoor.test');
  renderInApp(<GateDevicesAdminNavigator />);
  fireEvent.press(await screen.findByText(name));
  await screen.findByText('صحة الجهاز');
}

test.each(['health', 'user-map', 'reconciliation', 'unmapped-pins'])(
  "a device's page shows an error if %s can't be loaded, not an empty state, and can retry",
  async (part) => {
    const path = `/gate-devices/gate-main/${part}`;
    // The fault has to be set before the device is opened, because the page requests its data on
    // opening.
    await institutes.fault({ method: 'GET', path, status: 500, message: 'تعطّل الخادم' });
    await openDevice('البوابة الرئيسية');
    // The list of unmapped pins appears only after this press, so its error can't be seen earlier.
    if (part === 'unmapped-pins') fireEvent.press(await screen.findByText('اعرض الأرقام غير المربوطة'));
    await screen.findByText('تعطّل الخادم');
    if (part === 'user-map') expect(screen.queryByText('لا يوجد ربط بعد')).toBeNull();
    if (part === 'reconciliation') expect(screen.queryByText('لا توجد نتيجة مطابقة')).toBeNull();
    fireEvent.press(screen.getByText('إعادة المحاولة'));
    // The retry has to succeed for the error to go, so the fault must no longer apply to the
    // second request.
    await waitFor(() => expect(screen.queryByText('تعطّل الخادم')).not.toBeOnTheScreen());
  },
);

test('saving a device clears the fields that were emptied', async () => {
  await openDevice('البوابة الرئيسية');
  fireEvent.press(await screen.findByText('تعديل الجهاز'));
  // A single space counts as empty, because the payload trims the location.
  fireEvent.changeText(await screen.findByLabelText('الموقع (اختياري)'), ' ');
  fireEvent.changeText(screen.getByLabelText('سعة تسجيل الجهاز (اختياري)'), '');
  fireEvent.press(screen.getByText('حفظ التعديلات'));
  await screen.findByText('متصل');
  await waitFor(() => expect(screen.queryAllByText('سعة التسجيل').length).toBe(0));
  expect(screen.queryByText(/المدخل الأمامي/)).toBeNull();
});

test('a device shows the saved values even if its form was closed before the answer', async () => {
  await openDevice('البوابة الخلفية');
  fireEvent.press(await screen.findByText('تعديل الجهاز'));
  fireEvent.changeText(await screen.findByLabelText('الموقع (اختياري)'), 'خلف الملعب');
  // The delay of 300 ms keeps the answer pending while the form is being closed by the next
  // presses.
  await institutes.fault({ method: 'PATCH', path: '/gate-devices/gate-back', delayMs: 300 });
  fireEvent.press(screen.getByText('حفظ التعديلات'));
  // Screens further down the stack can stay mounted with their own back buttons; the last one
  // belongs to the top screen.
  fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  await screen.findByText(/خلف الملعب/);
  fireEvent.press(screen.getByText('تعديل الجهاز'));
  // The reopened form must also start from the saved value, not from the one loaded before the
  // change.
  expect(await screen.findByDisplayValue('خلف الملعب')).toBeOnTheScreen();
});

test('going back to the list of devices refetches it', async () => {
  await openDevice('البوابة الخلفية');
  const renamed = { name: 'بوابة الملعب', protocol: 'ADMS', serialNumber: 'ADMS-0002' };
  // This bypasses the app's own mutations, so the new name can only reach the list by a refetch.
  await apiClient.patch('/gate-devices/gate-back', renamed);
  fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  expect(await screen.findByText('بوابة الملعب')).toBeOnTheScreen();
});

test('an invalid number in a hidden field is reported, because it blocks the form', async () => {
  await openDevice('البوابة الخلفية');
  fireEvent.press(await screen.findByText('تعديل الجهاز'));
  fireEvent.changeText(await screen.findByLabelText('سعة تسجيل الجهاز (اختياري)'), 'كثير');
  // Switching the protocol hides the capacity field but keeps its text, which still fails
  // validation on saving.
  fireEvent.press(screen.getByText('ذكي (Smart Client)'));
  fireEvent.press(screen.getByText('حفظ التعديلات'));
  expect(await screen.findByText('سعة التسجيل رقم صحيح موجب فقط')).toBeOnTheScreen();
});

test("a student who has been deleted meanwhile isn't reported as linked", async () => {
  await openDevice('البوابة الخلفية');
  fireEvent.press(await screen.findByText('إضافة ربط جديد'));
  fireEvent.press(await screen.findByText('ربط طالب واحد'));
  fireEvent.changeText(await screen.findByPlaceholderText('اكتب اسم الطالب أو رقمه الأكاديمي'), 'سارة');
  fireEvent.press(await screen.findByText('سارة زياد الحسن'));
  // The student is deleted after being selected, so the confirmation sends an id that the server
  // no longer knows.
  await apiClient.post('/students/bulk-delete', { ids: ['student-6'] });
  fireEvent.press(await screen.findByText('تأكيد الربط'));
  await screen.findByText('1 معرّف غير موجود.');
  expect(screen.queryByText('تم ربط الطالب')).toBeNull();
});

test('selecting all results right after typing a name links nobody whom the search leaves out', async () => {
  await openDevice('البوابة الخلفية');
  fireEvent.press(await screen.findByText('إضافة ربط جديد'));
  fireEvent.press(await screen.findByText('ربط معلّمين وكادر'));
  await screen.findByText('تحديد الكل (45)');
  fireEvent.changeText(screen.getByPlaceholderText('ابحث باسم المعلّم'), 'خالد');
  // Pressed right after typing, without waiting for the label to change. The expression matches
  // the label with any count, and the assertions below expect one selected person instead of 45.
  fireEvent.press(screen.getByText(/^تحديد الكل/));
  fireEvent.press(await screen.findByText('تحديد كل النتائج (1)'));
  expect(screen.getByText('تزويد المحدَّدين (1)')).toBeOnTheScreen();
});

test('events that another filter has found are marked as being refreshed, unless the new ones come at once', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(<GateDevicesAdminNavigator />, 'GateEventsLog');
  const isRefreshing = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;
  // The text still occurs once when no exits are listed, so more than one match means that exit
  // events are shown.
  const exits = () => screen.queryAllByText('خروج').length;
  await waitFor(() => expect(exits()).toBeGreaterThan(1));
  expect(isRefreshing()).toBe(false);
  await institutes.fault({ method: 'GET', path: '/gate-events', delayMs: 1000 });
  fireEvent.press(screen.getAllByText('دخول')[0]!);
  // Checked synchronously after the press: the refresh mark must not flash up at once, only when
  // the answer takes a while.
  expect(isRefreshing()).toBe(false);
  await waitFor(() => expect(isRefreshing()).toBe(true));
  // The events of the previous filter stay visible while the new ones are loading.
  expect(exits()).toBeGreaterThan(1);
  await waitFor(() => expect(exits()).toBe(1));
  expect(isRefreshing()).toBe(false);
});
