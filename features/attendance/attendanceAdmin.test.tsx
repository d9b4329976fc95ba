/*
 * Runs the attendance screens and their save hooks against a served institute, whose requests can
 * be recorded, held back or made to fail. The first tests work through the screens as an
 * administrator would, from the menu on. They cover what happens to typed or shown values when an
 * answer, a refetch or a failure comes in between. The later ones skip the screens and call the
 * hooks or API functions directly, to check in which order saves are sent and on whose behalf. A
 * held request stays unanswered until the function returned by `hold` is called.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { dateOf, stepDays, todayYMD } from '../../core/dates';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp, renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { confirmDailyAttendance, fetchDailyAttendanceRoster, fetchSessionAttendance, fetchTeacherWorkLog } from './api';
import { AttendanceAdminNavigator } from './navigator';
import { useConfirmDailyAttendance, useConfirmStaffAttendance, useMarkAttendanceBulk } from './queries';
import type { AttendanceStatus } from './records';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Signs in as the administrator, then enters a screen through its card in the menu. The alert host
 * is rendered beside the navigator so that dialogs have a place to appear.
 */
async function openFromMenu(route: string) {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <>
      <AttendanceAdminNavigator />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId(`attendance-${route}`));
}

const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));

test('a policy of one weekday becomes one for every day', async () => {
  await openFromMenu('AttendancePolicyList');
  await press('grade-grade-ninth');
  await press('scope-ninth-b');
  await press('policy-policy-ninth-b-thursday');
  await press('policy-day-all');
  // Typed with Arabic digits on purpose: the list must show 20 and the request must carry the
  // number 20.
  fireEvent.changeText(await screen.findByTestId('policy-tolerance'), '٢٠');
  fireEvent.press(screen.getByText('حفظ'));
  await screen.findByText('كل الأيام');
  expect(screen.getByText(/تسامح 20 د/)).toBeOnTheScreen();

  const sent = (await institutes.requests()).find(({ method }) => method === 'PATCH')!.body;
  // Every day is sent as an explicit null. Leaving the field out of a PATCH would not say that
  // Thursday is to be dropped.
  expect(sent).toMatchObject({ dayOfWeek: null, lateToleranceMinutes: 20 });
  // A policy stays with its grade, so an update doesn't send one.
  expect(sent).not.toHaveProperty('gradeId');
});

test("back at the phone, another person's correction shows in place of what was saved before", async () => {
  // Has to be in place before anything is rendered, or the listeners added while mounting would be
  // missed.
  const onAppState = jest.spyOn(AppState, 'addEventListener');
  await openFromMenu('DailyAttendanceOversight');
  await press('grade-grade-ninth');
  await press('section-ninth-a');
  await press('open-section-roster');
  await press('status-student-3-LATE');
  await press('save-day');
  await screen.findByText('حُفظ الدوام');
  expect(screen.getByTestId('status-student-3-LATE')).toBeSelected();

  const records = [{ studentId: 'student-3', status: 'PRESENT' as const }];
  // Goes straight to the API instead of through the hook, as a save from another device would, so
  // this app's cache learns nothing of it.
  await act(() => confirmDailyAttendance({ sectionId: 'ninth-a', date: todayYMD(), records }));
  // Moves the clock on by two minutes, so that the cached roster has aged when the app comes back.
  // The inner `Date.now()` still gives the real time, because a spy calls through until it is
  // given a value.
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 120_000);
  // Plays the part of the system by telling every captured listener that the app is active again.
  act(() => onAppState.mock.calls.forEach(([, comeBack]) => comeBack('active')));
  await waitFor(() => expect(screen.getByTestId('status-student-3-PRESENT')).toBeSelected());
  later.mockRestore();
});

test('a reason that is being written stays when the one before it has been saved meanwhile', async () => {
  await openFromMenu('DailyAttendanceOversight');
  await press('grade-grade-ninth');
  await press('section-ninth-a');
  await press('open-section-roster');
  await press('status-student-3-EXCUSED');
  fireEvent.press(await screen.findByText('مرض'));
  await press('excuse-save');
  const path = '/daily-attendance/confirm';
  // Keeps the answer to the save back until `answer` is called, which leaves time to reopen the
  // excuse.
  const answer = await institutes.hold({ method: 'POST', path });
  await press('save-day');
  // The save must have reached the server first; otherwise the new text would be typed before
  // there is anything under way.
  await waitFor(async () => expect(await institutes.requests()).toContainEqual(expect.objectContaining({ path })));
  await press('excuse-student-3-edit');
  fireEvent.changeText(await screen.findByTestId('excuse-reason'), 'مرض، ومعه تقرير طبي');
  await answer();
  // The open excuse dialog may hide the roster behind it from accessibility queries, so hidden
  // elements are searched too.
  await screen.findByText('حُفظ الدوام', { includeHiddenElements: true });
  expect(screen.getByTestId('excuse-reason').props.value).toBe('مرض، ومعه تقرير طبي');
});

// The first row types into a different field during the save, the second into the very field that
// is being saved. Neither value may be lost when the answer arrives.
test.each([
  ['StaffAttendanceSettings', '/staff-attendance-settings', 'حفظ الإعدادات', 'staff-tolerance', 'staff-pin-start'],
  ['SessionAttendanceSettings', '/session-attendance-settings', 'حفظ العتبة', 'lesson-tolerance', 'lesson-tolerance'],
])('in %s, what is typed while a save is under way stays', async (route, path, button, field, nextField) => {
  await openFromMenu(route);
  const method = 'PATCH';
  const answer = await institutes.hold({ method, path });
  fireEvent.changeText(await screen.findByTestId(field), '17');
  fireEvent.press(screen.getByText(button));
  await waitFor(async () =>
    expect(await institutes.requests()).toContainEqual(expect.objectContaining({ path, method })),
  );
  fireEvent.changeText(screen.getByTestId(nextField), '18');
  await answer();
  await screen.findByText(button);
  // Waits for the reads after the save as well, since a refetched value could also overwrite the
  // 18.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(screen.getByTestId(nextField)).toHaveProp('value', '18');
});

// The screen is left and opened again between the two saves, so the first value can't survive
// merely in the form's own state.
test("the second change of the teachers' attendance settings keeps the first, which is still being sent", async () => {
  const path = '/staff-attendance-settings';
  const save = async (field: string, text: string) => {
    fireEvent.changeText(await screen.findByTestId(field), text);
    fireEvent.press(screen.getByText('حفظ الإعدادات'));
  };
  const sent = async () => (await institutes.requests()).filter(({ method }) => method === 'PATCH');
  await openFromMenu('StaffAttendanceSettings');
  const answer = await institutes.hold({ method: 'PATCH', path });
  await save('staff-tolerance', '17');
  await waitFor(async () => expect(await sent()).toHaveLength(1));
  // Back to the menu and in again while the first PATCH is still held.
  fireEvent.press(screen.getByTestId('header-back-button'));
  fireEvent.press(await screen.findByText('إعدادات دوام الموظّفين'));
  await save('staff-pin-start', '7000');
  await answer();
  await waitFor(async () => expect(await sent()).toHaveLength(2));
  // The second body has to carry 17 from the unanswered save together with the new 7000. With 17
  // missing or outdated, the second save would undo the first.
  expect((await sent())[1]!.body).toMatchObject({ lateToleranceMinutes: 17, staffPinRangeStart: 7000 });
});

// A screen that reads from two sources has a row for each, because either can fail on its own.
test.each([
  ['AttendancePolicyList', '/grades'],
  ['DailyAttendanceOversight', '/grades'],
  ['DailyAttendanceOversight', '/daily-attendance'],
  ['StaffAttendanceOversight', '/staff-daily-attendance'],
  ['StaffAttendanceOversight', '/users'],
  ['StaffAttendanceSettings', '/staff-attendance-settings'],
  ['SessionAttendanceSettings', '/session-attendance-settings'],
])('%s shows that %s failed to load, and can retry it', async (route, path) => {
  await institutes.fault({ method: 'GET', path, status: 500, message: 'تعطّل الخادم' });
  await openFromMenu(route);
  await screen.findByText('تعطّل الخادم');
  fireEvent.press(screen.getByText('إعادة المحاولة'));
  await waitFor(() => expect(screen.queryByText('تعطّل الخادم')).not.toBeOnTheScreen());
});

test("a teacher's old figures go when they can't be read again", async () => {
  await openFromMenu('StaffAttendanceOversight');
  await screen.findByText('ملخّص المعهد في الفترة');
  await institutes.fault({ method: 'GET', path: '/staff-daily-attendance', status: 500, message: 'تعطّل الخادم' });
  // The first load succeeded, so there are figures in the cache when this second read fails.
  await act(() => queryClient.refetchQueries());
  await screen.findByText('تعطّل الخادم');
  // Old figures must not stand beside the error as if they were current.
  expect(screen.queryByText('ملخّص المعهد في الفترة')).toBeNull();
  fireEvent.press(screen.getByText('إعادة المحاولة'));
  await screen.findByText('ملخّص المعهد في الفترة');
});

test('one retry reads all that has failed', async () => {
  await signInAs('admin@alnoor.test');
  const failure = { method: 'GET', status: 500, message: 'تعطّل الخادم' };
  await institutes.fault({ ...failure, path: '/staff-daily-attendance' });
  await institutes.fault({ ...failure, path: '/users' });
  renderInApp(<AttendanceAdminNavigator />, 'StaffAttendanceOversight');
  // `findByText` rejects when several elements match, so this also requires that two failures lead
  // to a single retry button.
  fireEvent.press(await screen.findByText('إعادة المحاولة'));
  await screen.findAllByTestId(/^teacher-alnoor-/);
});

/** The last Monday that is over. */
const date = stepDays(todayYMD(), -((dateOf(todayYMD()).getDay() + 6) % 7 || 7));
const sectionId = 'ninth-a';
const studentId = 'student-3';
const teacherId = 'alnoor-teacher';
const lesson = { classScheduleId: 'lesson-1-1', date };
/**
 * The rosters hold a whole section, so the one student under test is picked out.
 */
const isHis = (row: { studentId: string }) => row.studentId === studentId;

/**
 * One entry for each form that saves statuses: where it posts, its hook, the input for a given
 * status and how to read back what the server stored. The tests below run the same steps over
 * them, so another form needs only another entry.
 */
const rosters = {
  "a lesson's roster": {
    path: '/attendance/bulk',
    useForm: () => useMarkAttendanceBulk('', ''),
    fillIn: (status: AttendanceStatus) => ({ ...lesson, sectionId, records: [{ studentId, status }] }),
    stored: async () => (await fetchSessionAttendance(lesson)).records?.find(isHis)?.status,
  },
  "a day's roster": {
    path: '/daily-attendance/confirm',
    useForm: () => useConfirmDailyAttendance('', ''),
    fillIn: (status: AttendanceStatus) => ({ sectionId, date, records: [{ studentId, status }] }),
    stored: async () => (await fetchDailyAttendanceRoster({ sectionId, date })).find(isHis)?.finalStatus,
  },
  "a teacher's day": {
    path: '/staff-daily-attendance/confirm',
    useForm: useConfirmStaffAttendance,
    fillIn: (status: AttendanceStatus) => ({ date, records: [{ teacherId, status, note: 'اتصل بنا' }] }),
    stored: async () => (await fetchTeacherWorkLog(teacherId, { fromDate: date, toDate: date })).data[0]?.finalStatus,
  },
};

/** Saves in a form that has just been opened, and gives it time to be sent. */
async function saveAnew({ useForm, fillIn }: (typeof rosters)[keyof typeof rosters], status: AttendanceStatus) {
  // The hooks take different inputs, hence the cast to one common shape. Each call renders a hook
  // of its own, so the order of two saves can't depend on state within one form.
  const form = renderHook(useForm as () => { mutateAsync: (input: object) => Promise<unknown> }, inApp).result;
  const answer = form.current.mutateAsync(fillIn(status));
  await act(() => wait(100));
  // Wrapped in an object because an async function that returned the promise itself would wait for
  // it, and a held request would then block the test here.
  return { answer };
}

test.each(Object.entries(rosters))(
  'a correction of %s stays, however late the request arrives that it corrects',
  async (_name, roster) => {
    await signInAs('admin@alnoor.test');
    // Holds LATE back while ABSENT is entered in a second form. Were both sent at once, LATE could
    // arrive last and be what is stored.
    const arrive = await institutes.hold({ method: 'POST', path: roster.path });
    const former = await saveAnew(roster, 'LATE');
    const correction = await saveAnew(roster, 'ABSENT');
    await act(() => Promise.all([arrive(), former.answer, correction.answer]));
    expect(await roster.stored()).toBe('ABSENT');
  },
);

test("a section's day is sent although another section's is still unanswered", async () => {
  await signInAs('admin@alnoor.test');
  const answer = await institutes.hold({ method: 'POST', path: '/daily-attendance/confirm' });
  const save = (section: string, student: string) =>
    confirmDailyAttendance({ sectionId: section, date, records: [{ studentId: student, status: 'LATE' }] });
  const former = save(sectionId, studentId);
  await wait(100);
  // The first save is answered only after the second has finished. If the two sections shared one
  // turn, each would wait for the other and the test would time out.
  await Promise.all([former, save('ninth-b', 'student-6').then(answer)]);
});

test('a save that waits for another is not sent by whoever has taken over, whose own is', async () => {
  const roster = rosters["a day's roster"];
  await signInAs('admin@alnoor.test');
  const arrive = await institutes.hold({ method: 'POST', path: roster.path });
  await saveAnew(roster, 'LATE');
  // Its answer is left alone: this save is still waiting for its turn when the user changes, and
  // it is expected never to be sent.
  await saveAnew(roster, 'ABSENT');
  await act(() => signInAs('secretary@alnoor.test'));
  const own = await saveAnew(roster, 'PRESENT');
  await act(() => Promise.all([arrive(), own.answer]));
  const sent = (await institutes.requests()).filter(({ path }) => path === roster.path);
  // `toMatchObject` also compares the length of an array, so two entries prove that the
  // administrator's ABSENT was not sent under either account.
  expect(sent).toMatchObject([
    { userId: 'alnoor-admin', body: { records: [{ status: 'LATE' }] } },
    { userId: 'alnoor-secretary', body: { records: [{ status: 'PRESENT' }] } },
  ]);
});
