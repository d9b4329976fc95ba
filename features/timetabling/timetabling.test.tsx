/*
 * Drives the timetable screens of an administrator as a user would, against a test server. Each
 * test starts with openTimetable and then mixes two kinds of steps: presses and typing on the
 * screen, and direct calls of timetableApi that stand for other people or devices. The direct
 * calls bypass the mutations of the app, so its cached queries don't learn of them by themselves.
 * What the tests check is how the screens cope with that gap, with changes made during a save, and
 * with failed or lost answers.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { deleteTeachingAssignment, fetchTeachingAssignments } from '../academic/api';
import { timetableApi } from './api';
import { TimetablingAdminNavigator } from './navigator';
import { m12Keys } from './queries';

// Animations would re-render between the steps.
jest.mock('../../ui/chalk/useReducedMotion', () => ({ useReducedMotion: () => true }));

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Null means unlimited. Tests spread this and then override maxWorkingDays with 0, which leaves a
 * teacher no slot at all.
 */
const limits = { maxPeriodsPerDay: null, maxWorkingDays: null };
/**
 * Waits for the text to appear before pressing it, so it also serves to wait for a screen to open.
 */
const press = async (text: string | RegExp) => fireEvent.press(await screen.findByText(text));

/**
 * Signs in before the first request, then gives the ninth grade two weekly maths lessons. Later
 * tests rely on that figure of 2, and the curriculum has to be stored before the screens read it.
 */
async function openTimetable() {
  await signInAs('admin@alnoor.test');
  const load = { weeklyPeriods: 2, maxPerDay: 1, allowDoubleSessions: false };
  await timetableApi.updateCurriculum({
    entries: [{ ...load, gradeId: 'grade-ninth', subjectId: 'subject-math' }],
  });
  renderInApp(
    <>
      <TimetablingAdminNavigator />
      <AppAlertHost />
    </>,
  );
}

test('a refused generation blocks the next one only until the cause is fixed', async () => {
  await openTimetable();
  await press('توليد جدول جديد');
  const generate = () => screen.getByRole('button', { name: 'توليد الجدول' });
  // The button becomes available after the feasibility check, so a press before that would do
  // nothing.
  await waitFor(() => expect(generate()).toBeEnabled());

  // Simulates someone removing the teacher's hours after the check.
  await timetableApi.updateTeacherAvailability('alnoor-teacher', { ...limits, windows: [], maxWorkingDays: 0 });
  // The button is still enabled, because the app hasn't read the new limit of 0 days. The refusal
  // therefore has to come from the server.
  fireEvent.press(generate());
  await screen.findByText('رفض الخادم التوليد بعد إعادة الفحص — المعطيات تغيّرت منذ آخر فحص.');
  expect(generate()).toBeDisabled();

  await timetableApi.updateTeacherAvailability('alnoor-teacher', { ...limits, windows: [] });
  // The teacher's hours were restored behind the app's back, so the check has to be marked as
  // outdated by hand. The reading that follows is what enables the button again.
  await act(() => queryClient.invalidateQueries({ queryKey: m12Keys.feasibility }));
  await waitFor(() => expect(generate()).toBeEnabled());
  fireEvent.press(generate());
  await screen.findByText('جودة الجدول');
});

test('leaving during generation also works if the plan is finished while the confirmation is open', async () => {
  await openTimetable();
  await press('توليد جدول جديد');
  const generate = await screen.findByRole('button', { name: 'توليد الجدول' });
  await waitFor(() => expect(generate).toBeEnabled());
  fireEvent.press(generate);
  await screen.findByText('جارٍ توليد الجدول…');
  // Screens further down the stack have back buttons too; the last one belongs to the screen on
  // top.
  fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  // The plan is finished and shown while the question about leaving is still open. Confirming it
  // now has to leave the finished plan as well, not just stop the generation.
  await screen.findByText('جودة الجدول');
  await press('إلغاء والخروج');
  await waitFor(() => expect(screen.queryByText('جودة الجدول')).not.toBeOnTheScreen());
  expect(await screen.findByText('توليد جدول جديد')).toBeVisible();
});

test('a form contains changes that others saved after the record was cached', async () => {
  await openTimetable();
  // Once the 7 periods are on the screen, the old settings are in the cache. Changing them earlier
  // would let the form pass without reading anything anew.
  await screen.findByText(/7 حصص/);
  const settings = await timetableApi.getSettings();
  // Periods and weeklySlots are computed from the other fields and are not part of what is sent.
  const { periods, weeklySlots, ...body } = settings;
  await timetableApi.updateSettings({ ...body, periodsPerDay: 5 });
  await press('الإعدادات الزمنية');
  expect(await screen.findByLabelText('عدد الحصص في اليوم')).toHaveDisplayValue('5');
});

test('saving the curriculum keeps what somebody else has saved meanwhile, and what was typed since', async () => {
  await openTimetable();
  await press('المنهاج');
  const lessonsOf = (subject: string) => screen.getByLabelText(`الحصص الأسبوعية — ${subject}`);
  // The form has to be filled before the colleague's change below, or it would start with that
  // change already included.
  await screen.findByText('بكالوريا علمي');
  const load = { gradeId: 'grade-ninth', maxPerDay: 1, allowDoubleSessions: false };
  await timetableApi.updateCurriculum({ entries: [{ ...load, subjectId: 'subject-arabic', weeklyPeriods: 5 }] });

  fireEvent.changeText(lessonsOf('مذاكرة'), '3');
  await press(/^حفظ المنهاج/);
  // Typed straight after the press, without waiting for the message, so this 6 isn't part of the
  // save.
  fireEvent.changeText(lessonsOf('الرياضيات'), '6');
  await screen.findByText('تم الحفظ');
  // Each figure has another origin: 6 was typed after the press, 5 was saved by the colleague and
  // 3 was saved by this form.
  expect(['الرياضيات', 'اللغة العربية', 'مذاكرة'].map((name) => lessonsOf(name).props.value)).toEqual(['6', '5', '3']);
  expect(screen.getByText('بكالوريا علمي')).toBeOnTheScreen();
  const [ninth] = await timetableApi.getCurriculum();
  // The server still has 2 for maths, since the 6 remains an unsaved entry in the form.
  expect(ninth?.entries.map(({ weeklyPeriods }) => weeklyPeriods)).toEqual([2, 5, 3]);
});

test('the next save of the curriculum keeps what somebody else has changed before the first', async () => {
  await openTimetable();
  const load = { subjectId: 'subject-math', maxPerDay: 2, allowDoubleSessions: false };
  const setLessons = (weeklyPeriods: number) =>
    timetableApi.updateCurriculum({ entries: [{ ...load, gradeId: 'grade-scientific', weeklyPeriods }] });
  await setLessons(3);
  await press('المنهاج');
  const lessons = () => screen.findByLabelText('الحصص الأسبوعية — الرياضيات');
  // Includes closing the message, so that the next step finds the form free.
  const save = async () => {
    await press(/^حفظ المنهاج/);
    await press('حسناً');
  };
  // This edits the ninth grade, while setLessons changes the scientific one. The first save
  // therefore has no reason to touch the colleague's figure.
  fireEvent.changeText(await lessons(), '4');
  await setLessons(5);
  // Were the old figures taken when they can't be read anew, they would look like the saved ones.
  await institutes.fault({ method: 'GET', path: '/timetable/curriculum', status: 500, message: 'تعطّل الخادم' });
  await save();
  await screen.findByText('تعطّل الخادم');
  await press('إعادة المحاولة');
  // The 4 typed for the ninth grade outlasts the failed reading and the retry.
  expect(await lessons()).toHaveDisplayValue('4');

  await press('بكالوريا علمي');
  // 5 is the colleague's figure; the 3 from the opening of the form would be written back by the
  // next save.
  expect(await lessons()).toHaveDisplayValue('5');
  // Changes something other than the number of lessons, so that the 5 in the result can't come
  // from typing.
  fireEvent.press(screen.getAllByRole('checkbox')[0]!);
  await save();
  const [, scientific] = await timetableApi.getCurriculum();
  expect(scientific?.entries).toContainEqual(
    expect.objectContaining({ ...load, weeklyPeriods: 5, allowDoubleSessions: true }),
  );
});

test('the export knows of plans that were published on another device since this one was opened', async () => {
  await openTimetable();
  const publish = async (gradeIds?: string[]) => {
    const { id } = await timetableApi.generatePlan({ timeBudgetSeconds: 1, gradeIds }, new AbortController().signal);
    await timetableApi.publishPlan(id);
  };
  await publish();
  await act(() => queryClient.invalidateQueries({ queryKey: m12Keys.plans }));
  await press('عرض الجدول المعتمد');
  // Closes the export again after checking its status line, so that it can be opened anew for the
  // next check.
  const exported = async (status: string | RegExp) => {
    fireEvent.press(await screen.findByLabelText('تصدير البرنامج PDF'));
    await screen.findByText(status);
    fireEvent.press(screen.getAllByLabelText('إغلاق')[0]!);
  };
  await exported(/^نسخة معتمدة/);
  // From here on nothing is invalidated by the test, so the export has to find out about newer
  // plans itself. A plan for one grade adds a notice naming that grade; a further full plan turns
  // the opened one into a draft.
  await publish(['grade-ninth']);
  await exported(/خطة أحدث.*: الصف التاسع\.$/);
  await publish();
  await exported(/^هذه مسودة/);
});

test('a teacher is no longer overloaded once their lessons are assigned to someone else', async () => {
  await openTimetable();
  await screen.findByText(/7 حصص/);
  // With 0 working days any assigned lesson is too many, which explains the 0 in the message
  // below.
  await timetableApi.updateTeacherAvailability('alnoor-teacher', { ...limits, windows: [], maxWorkingDays: 0 });
  await press('توفّر الأساتذة');
  fireEvent.press((await screen.findAllByText('عبؤه يتجاوز توفّره'))[0]!);
  await screen.findByText(/يتجاوز توفّره \(0\)/);
  // The assignments belong to another feature and are deleted directly, yet the list must drop its
  // warning after going back.
  for (const { id } of await fetchTeachingAssignments({ teacherId: 'alnoor-teacher' }))
    await deleteTeachingAssignment(id);
  fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  await waitFor(() => expect(screen.queryByText('عبؤه يتجاوز توفّره')).not.toBeOnTheScreen());
});

test('what is typed while the settings are being saved is kept', async () => {
  await openTimetable();
  await press('الإعدادات الزمنية');
  const field = (label: string) => screen.findByLabelText(label);
  fireEvent.changeText(await field('عدد الحصص في اليوم'), '5');
  await press('حفظ الإعدادات');
  // Typed while the save may still be running, so the 40 isn't in the settings that were sent. The
  // reset after the save has to keep it beside the saved 5.
  fireEvent.changeText(await field('مدة الحصة (دقيقة)'), '40');
  await press('حسناً');
  expect(await field('عدد الحصص في اليوم')).toHaveDisplayValue('5');
  expect(await field('مدة الحصة (دقيقة)')).toHaveDisplayValue('40');
});

test('what is typed back after a save whose answer was lost is saved too', async () => {
  await openTimetable();
  await press('المنهاج');
  const lessons = () => screen.findByLabelText('الحصص الأسبوعية — الرياضيات');
  const saveAs = async (count: string) => {
    fireEvent.changeText(await lessons(), count);
    await press(/^حفظ المنهاج/);
  };
  // The server carries out the change to 5, but the app sees a failed connection.
  await institutes.fault({ method: 'PUT', path: '/timetable/curriculum', loseAnswer: true });
  await saveAs('5');
  await screen.findByText(/^تعذّر الاتصال/);
  // 2 is the figure the form started with, so compared with the old record nothing has changed. It
  // must be sent all the same, because the server now has 5.
  await saveAs('2');
  await screen.findByText('تم الحفظ');
  expect(await lessons()).toHaveDisplayValue('2');
  expect((await timetableApi.getCurriculum())[0]!.entries[0]).toMatchObject({ weeklyPeriods: 2 });
});
