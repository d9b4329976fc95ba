/*
 * Runs hooks and whole screens against a test server whose answers to changes are emptied on the
 * way back. The changes do take effect on the server, so each test signs in, makes one, and checks
 * that the app finds the outcome by other means: from its cache, from what was sent, or by reading
 * again. The interceptor sits on the shared client and so holds for every test here.
 */
import { act, fireEvent, renderHook, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { todayYMD } from '../core/dates';
import { apiClient } from '../core/http/client';
import { queryClient } from '../core/queryClient';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { inApp, renderInApp } from '../core/testing';
import { AcademicAdminNavigator } from '../features/academic/navigator';
import { fetchAcademicYears } from '../features/academic/api';
import { fetchAssessments } from '../features/assessments/api';
import {
  useAssessmentSettings,
  useCreateAssessment,
  useUpdateAssessmentSettings,
} from '../features/assessments/queries';
import { cashKeys } from '../features/cashBox/keys';
import { useCashEntry, useReverseCashEntry } from '../features/cashBox/queries';
import { fetchPayments, fetchStudentInstallments } from '../features/fees/api';
import { m8Keys } from '../features/fees/keys';
import { usePayment, useReversePayment } from '../features/fees/queries';
import { useRecordPayment } from '../features/fees/useRecordPayment';
import { GateDevicesAdminNavigator } from '../features/gate/navigator';
import { useRemoveGuardianChild } from '../features/students/queries';
import { AdminTabs } from '../homes/admin/AdminTabs';
import { serveInstitutes } from '../server/testing/institute';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Requests under /auth count as reads although they may be posts, because signing in can't work
 * without the content of its answer. Axios gives the method in lower case.
 */
const isRead = ({ method, url }: { method?: string; url?: string } = {}) =>
  method === 'get' || url?.startsWith('/auth');

/** A server that answers with null to every change, and in place of a 404. */
apiClient.interceptors.response.use(
  (reply) => (isRead(reply.config) ? reply : { ...reply, data: null }),
  ({ response }) => ({ ...response, data: null }),
);

// Both reversals are checked right after their mutations settle, without waiting for a later
// refetch to correct the screen.
test('a reversal whose answer is empty has succeeded, and shows at once', async () => {
  await signInAs('admin@alnoor.test');
  const paymentId = (await fetchPayments({ status: 'COMPLETED' })).data[0]!.id;
  const entryId = 'cash-entry-in';
  const keys = [m8Keys.payment(paymentId), cashKeys.cashEntry(entryId)];
  // Reads the cache directly, in the order of the keys: the payment first, then the cash entry.
  const shown = () => keys.map((key) => queryClient.getQueryData(key));
  const { result } = renderHook(
    () => ({
      reads: [usePayment(paymentId), useCashEntry(entryId)],
      payment: useReversePayment(),
      entry: useReverseCashEntry(),
    }),
    inApp,
  );
  // Both records have to be cached before the reversals. Otherwise a first load that ends late
  // could bring the new status and hide that the mutation left the cache alone.
  await waitFor(() => expect(shown()).not.toContain(undefined));
  await act(() => result.current.payment.mutateAsync({ id: paymentId, reason: 'خطأ' }));
  await act(() => result.current.entry.mutateAsync({ id: entryId, reason: 'خطأ' }));
  expect(shown()).toMatchObject([{ status: 'REVERSED' }, { status: 'REVERSED' }]);
});

// The answer can't say whether the guardian was deleted too, so the hook has to find out. Both
// outcomes are covered: guardian-1 remains after losing student-1, while guardian-2 goes along
// with student-3.
test.each([
  ['guardian-1', 'student-1', false],
  ['guardian-2', 'student-3', true],
])('whether %s went with %s is read after an empty answer', async (guardianId, studentId, guardianDeleted) => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(() => useRemoveGuardianChild(guardianId), inApp);
  await act(async () => expect(await result.current.mutateAsync(studentId)).toEqual({ guardianDeleted }));
});

// Each row gives a label, the hook that saves, a function that fills in the form and one that
// reads the saved records. The form is filled in once, so both presses send the same content.
test.each([
  [
    'a payment',
    () => useRecordPayment('student-3'),
    async () => ({ installment: (await fetchStudentInstallments('student-3'))[0], amount: 1000, method: 'CASH' }),
    async () => (await fetchPayments({ studentId: 'student-3' })).data,
  ],
  [
    'an assessment',
    useCreateAssessment,
    async () => ({
      teacherId: 'alnoor-teacher',
      subjectId: 'subject-math',
      sectionId: 'ninth-a',
      assessmentTypeId: 'type-quiz',
      title: 'مذاكرة الفصل',
      date: todayYMD(),
      maxScore: 20,
    }),
    () => fetchAssessments(),
  ],
])('%s whose answer is empty is found by the next press', async (_, useForm, fillIn, read) => {
  await signInAs('admin@alnoor.test');
  const before = await read();
  // The two hooks take different forms; never fits either, so one test body can serve both.
  const typed = (await fillIn()) as never;
  const { result } = renderHook(() => useForm().mutateAsync as (typed: never) => Promise<unknown>, inApp);
  // Turns a rejection into a value, so that a failed press can be compared like a successful one.
  const press = () => act(() => result.current(typed).catch((failure: unknown) => failure));
  // The record is saved by now, but without an answer the app can't show which one it is, so the
  // first press reports a failure.
  expect(await press()).toBeInstanceOf(Error);
  const added = (await read()).filter(({ id }) => !before.some((one) => one.id === id));
  // The second press has to return the very record that the first one added. Had the first added
  // none, the list would be empty and not match the one result.
  expect([await press()]).toMatchObject(added.map(({ id }) => ({ id })));
  // With 3 records before, there must be 4 now: a fifth would mean that the second press saved the
  // same thing again.
  expect(await read()).toHaveLength(before.length + 1);
});

test('settings whose answer is empty show what was saved', async () => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(
    () => ({ read: useAssessmentSettings(), update: useUpdateAssessmentSettings().mutateAsync }),
    inApp,
  );
  // Waits for the loaded settings, so that the 5 has to replace a value already shown.
  await waitFor(() => expect(result.current.read.data).toBeDefined());
  await act(() => result.current.update({ editWindowHours: 5 }));
  expect(result.current.read.data).toMatchObject({ editWindowHours: 5 });
});

// The steps are the texts to press, in order, from the navigator's first screen to the edit form.
// The last column is the label of the field that holds the name.
test.each([
  ['an account', AdminTabs, ['المستخدمون', 'الحسابات', 'باسل الرفاعي', 'تعديل البيانات'], 'الاسم الكامل'],
  ['a gate device', GateDevicesAdminNavigator, ['البوابة الخلفية', 'تعديل الجهاز'], 'اسم الجهاز'],
])('%s whose changed name is answered with nothing opens with that name', async (_, Navigator, steps, field) => {
  await act(() => signInAs('admin@alnoor.test'));
  renderInApp(<Navigator />);
  for (const name of steps) fireEvent.press(await screen.findByText(name));
  fireEvent.changeText(await screen.findByLabelText(field), 'اسم جديد');
  // Matching only the beginning lets one pattern find the save button of both forms.
  fireEvent.press(screen.getByText(/^حفظ/));
  // The field's removal shows that the form has closed, so the name found next belongs to the
  // screen beneath. The wait throws if the field is gone before it starts, so it follows the press
  // at once.
  await waitForElementToBeRemoved(() => screen.queryAllByLabelText(field));
  expect(screen.getAllByText('اسم جديد')[0]).toBeVisible();
});

// Goes through the steps for a new year and then looks at what reached the server, because the
// sections need an id that the answer to the year's creation didn't contain.
test('sections belong to the new school year, although its creation was answered with nothing', async () => {
  await signInAs('admin@alnoor.test');
  const before = await fetchAcademicYears();
  renderInApp(<AcademicAdminNavigator />, 'CreateYearWithGrades');
  // The last label contains a number of sections, hence a pattern instead of a fixed text.
  for (const name of ['إنشاء السنة ← التالي', 'التالي: الشعب', /^إنشاء \d شعبة/]) {
    // Each button appears or becomes usable only when the step before is done, and pressing a
    // disabled one would do nothing.
    await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
    fireEvent.press(screen.getByRole('button', { name }));
  }
  await screen.findByText('أسند الطلاب لشعبهم');
  // The new year is the one whose id wasn't in the list read at the start.
  const year = (await fetchAcademicYears()).find(({ id }) => !before.some((one) => one.id === id))!;
  const sent = (await institutes.requests()).filter(({ method, path }) => method === 'POST' && path === '/sections');
  expect(sent.map(({ body }) => body)).toContainEqual(expect.objectContaining({ academicYearId: year.id }));
});
