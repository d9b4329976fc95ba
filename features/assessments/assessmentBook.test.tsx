/*
 * Drives the assessments screen from its list to a mark sheet and back, against a served institute
 * whose requests can be held, delayed or made to fail. Most tests type marks, interrupt their
 * saving and then compare three places: the fields, the recorded requests and the marks that the
 * server holds. Calls made straight through the api functions play the part of somebody else,
 * since the screen doesn't learn of them. The order of hold, press and release decides which
 * request wins, so steps can't be swapped freely.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { type NavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import {
  act,
  fireEvent,
  render,
  renderHook,
  screen,
  waitFor,
  waitForElementToBeRemoved,
  within,
} from '@testing-library/react-native';
import { createRef, type ReactElement } from 'react';
import { AccessibilityInfo } from 'react-native';

import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp, renderInApp } from '../../core/testing';
import { useHasUnsavedForm } from '../../core/unsavedForms';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost, NewsHost } from '../../ui/overlays';
import { stackOf } from '../../ui/navigators';
import { actingTeacherStore } from '../accounts/actingTeacher';
import { createAssessment, fetchAssessmentGrades, submitGradesBulk } from './api';
import type { BookIntent } from './book';
import { useSubmitGradesBulk } from './queries';
import { MyAssessmentsScreen } from './screens/MyAssessmentsScreen';

/**
 * The tests use `hold` to keep a matching request unanswered until the returned function is
 * called, `fault` to delay or fail one, and `requests` to see what was sent.
 */
const institutes = serveInstitutes();
startWithNewPhone();
// The frames of the bars' animations would cause warnings about state updates outside of `act`.
beforeAll(() => void jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true));
// The store outlives the rendered tree, so an acting teacher set by one test would still apply in
// the next.
afterEach(() => act(() => actingTeacherStore.getState().setActing(null)));

const Book = stackOf({ MyAssessments: { component: MyAssessmentsScreen, options: { headerShown: false } } });

/**
 * `getByTestId` throws if nothing matches, so each press also asserts that its target is on the
 * screen at that moment.
 */
const press = (id: string) => fireEvent.press(screen.getByTestId(id));
/**
 * Looks the field up anew on each call, so that the value that is read comes from the latest
 * render.
 */
const markOf = (studentId: string) => screen.getByTestId(`mark-${studentId}`);
const type = (studentId: string, text: string) => fireEvent.changeText(markOf(studentId), text);

/**
 * Resolves once the sheet can be typed into, because `type` doesn't wait for its field. Hosts for
 * messages go in `beside`, so that they stay mounted when the sheet is left.
 */
async function openAssessment(id: string, beside?: ReactElement) {
  renderInApp(
    <>
      <Book />
      {beside}
    </>,
  );
  fireEvent.press(await screen.findByTestId(`assessment-${id}`));
  await screen.findByTestId('roster-save');
}

test('marks that are typed while others are being saved stay, and are still to be saved', async () => {
  await signInAs('teacher@alnoor.test');
  await openAssessment('assessment-9');
  type('student-2', '15');
  // The delay keeps the first save under way while the mark of student-5 is typed.
  await institutes.fault({ method: 'POST', path: '/assessments/assessment-9/grades/bulk', delayMs: 300 });
  press('roster-save');
  await screen.findByText('...جارٍ الحفظ');
  type('student-5', '12');
  await waitForElementToBeRemoved(() => screen.queryByText('...جارٍ الحفظ'));
  expect([markOf('student-2').props.value, markOf('student-5').props.value]).toEqual(['15', '12']);
  // The 12 of student-5 came too late for that request, so a message that the marks are saved
  // would be untrue.
  expect(screen.queryByText('حُفظت الدرجات.')).toBeNull();

  // On a poor line, the list can take long to be read again.
  const release = await institutes.hold({ method: 'GET', path: '/assessments' });
  // The second save brings the card to 2 of 3 marks. As the list is still held, that count can't
  // come from reading it again.
  press('roster-save');
  await screen.findByText('حُفظت الدرجات.');
  press('roster-done');
  const card = within(await screen.findByTestId('assessment-assessment-9'));
  expect(await card.findByText(/2\/3/)).toBeOnTheScreen();
  await release();
});

test.each([
  ['', 0],
  [', even if the sheet cannot be read again first', 1],
])("a mark that somebody else has changed meanwhile isn't written back with the sheet%s", async (_, failures) => {
  await signInAs('teacher@alnoor.test');
  await openAssessment('assessment-7');
  // Bypasses the screen, which goes on showing 7 while the server has 9. Writing the whole sheet
  // back would turn the 9 into 7 again.
  await submitGradesBulk('assessment-7', { grades: [{ studentId: 'student-5', score: 9 }] });
  expect(markOf('student-5').props.value).toBe('7');
  type('student-2', '8');
  // Set only after the sheet was opened, so that it drops the read that belongs to saving and not
  // the first one.
  if (failures) await institutes.fault({ method: 'GET', path: '/assessments/assessment-7/grades', drop: true });
  press('roster-save');
  await screen.findByText('حُفظت الدرجات.');
  await waitFor(() => expect(markOf('student-5').props.value).toBe('9'));
  expect(markOf('student-2').props.value).toBe('8');
});

test('a double tap on a rating does not rate the next student, who moves up', async () => {
  await signInAs('teacher@alnoor.test');
  // A new assessment has no marks yet, so both students are among those still to be rated.
  const { id } = await createAssessment({
    subjectId: 'subject-math',
    sectionId: 'ninth-b',
    assessmentTypeId: 'type-recital',
    title: 'تسميع',
    date: '2026-10-12',
    maxScore: 100,
  });
  await openAssessment(id);
  press('roster-todo');
  // The presses follow each other without a wait, as in a double tap. The second lands on
  // student-5, who has moved into the place of student-2, and the count of 1 shows that it was
  // ignored.
  press('mark-student-2-good');
  press('mark-student-5-good');
  expect(screen.getByText('حفظ الدرجات (1)')).toBeOnTheScreen();
});

test('marks that are being typed count as a draft, until the teacher leaves them', async () => {
  await signInAs('teacher@alnoor.test');
  // Rendered without the app around it, so the hook must see drafts through state that is shared
  // outside of the tree.
  const { result: look } = renderHook(useHasUnsavedForm);
  await openAssessment('assessment-9');
  expect(look.current).toBe(false);
  type('student-2', '15');
  await waitFor(() => expect(look.current).toBe(true));
  // Leaving without saving discards the 15: the sheet opens empty and the draft no longer counts.
  press('roster-done');
  fireEvent.press(await screen.findByTestId('assessment-assessment-9'));
  expect((await screen.findByTestId('mark-student-2')).props.value).toBe('');
  expect(look.current).toBe(false);
});

test('marks that fail to save after the teacher has left, looked again and left show an error, and are restored', async () => {
  await signInAs('teacher@alnoor.test');
  const path = '/assessments/assessment-9/grades/bulk';
  await openAssessment('assessment-9', <NewsHost />);
  type('student-2', '15');
  // Held first and answered with 500 on release, so that the failure arrives when the sheet that
  // sent the marks is long gone.
  const fail = await institutes.hold({ method: 'POST', path, status: 500 });
  press('roster-save');
  // The request must have reached the server before the sheet is left, or the test would cover
  // leaving before sending instead.
  await waitFor(async () => expect(await institutes.requests()).toContainEqual(expect.objectContaining({ path })));
  press('roster-done');
  // A second sheet of the same assessment is mounted and left as well, which must neither drop the
  // marks under way nor swallow their error.
  fireEvent.press(await screen.findByTestId('assessment-assessment-9'));
  await screen.findByTestId('mark-student-2');
  press('roster-done');
  await fail();
  await screen.findByText(/^لم يتأكّد/);
  press('assessment-assessment-9');
  expect((await screen.findByTestId('mark-student-2')).props.value).toBe('15');

  // This time the save succeeds after the sheet was left. The card then counts 1 of 3.
  await institutes.fault({ method: 'POST', path, delayMs: 300 });
  press('roster-save');
  await screen.findByText('...جارٍ الحفظ');
  press('roster-done');
  const card = within(await screen.findByTestId('assessment-assessment-9'));
  expect(await card.findByText(/1\/3/)).toBeOnTheScreen();
  // Matches by the beginning of the key, so no typed marks may remain for any assessment.
  // Leftovers could be restored over newer marks.
  expect(queryClient.getQueriesData({ queryKey: ['m6', 'typed-marks'] })).toEqual([]);
});

/**
 * Serves both as the rule for `hold` and `fault` and as the pattern by which the recorded request
 * is found.
 */
const bulk = { method: 'POST', path: '/assessments/assessment-7/grades/bulk' };
/**
 * Asks the server directly, past the query cache, and maps each student's id to the score.
 */
const stored = async () =>
  Object.fromEntries(
    (await fetchAssessmentGrades('assessment-7')).entries.map(({ student, score }) => [student.id, score]),
  );
/**
 * A request without an answer has the status null. Reading the stored marks earlier could miss a
 * write that is still under way.
 */
const isAnswered = () =>
  waitFor(async () =>
    expect(await institutes.requests()).not.toContainEqual(expect.objectContaining({ status: null })),
  );
const leaveAndOpenAgain = async () => {
  press('roster-done');
  fireEvent.press(await screen.findByTestId('assessment-assessment-7'));
  await screen.findByTestId('roster-save');
};

/** Saves marks, and opens their sheet again before the request has arrived. */
async function saveOnPoorLine(marks: Record<string, string>, outcome = {}) {
  await signInAs('teacher@alnoor.test');
  await openAssessment('assessment-7', <NewsHost />);
  Object.entries(marks).forEach(([studentId, text]) => type(studentId, text));
  // Fields of `outcome` are laid over the rule, so `{ status: 500 }` makes the held request fail
  // when it is released.
  const arrive = await institutes.hold({ ...bulk, ...outcome });
  press('roster-save');
  await waitFor(async () => expect(await institutes.requests()).toContainEqual(expect.objectContaining(bulk)));
  await leaveAndOpenAgain();
  // The caller decides when the request arrives, by calling the returned function.
  return arrive;
}

test('a corrected mark stays, however late the former one arrives, and so do the marks that came with that', async () => {
  const arrive = await saveOnPoorLine({ 'student-2': '6', 'student-5': '9' });
  await leaveAndOpenAgain();
  type('student-2', '8');
  press('roster-save');
  // Gives the correction time to overtake the held request. If it did, the 6 would be written last
  // and replace the 8.
  await act(() => wait(200));
  await arrive();
  await screen.findByText('حُفظت الدرجات.');
  await isAnswered();
  // The 8 comes from the correction and the 9 from the first request, so correcting one mark must
  // not cancel the others sent with it.
  expect(await stored()).toMatchObject({ 'student-2': 8, 'student-5': 9 });
});

/**
 * Goes around the screen, so the sheet keeps its old state until it reads the marks again.
 */
const correctAsOffice = () => submitGradesBulk('assessment-7', { grades: [{ studentId: 'student-2', score: 8 }] });

test("a mark that was restored while its request was under way gives way to the office's correction", async () => {
  const arrive = await saveOnPoorLine({ 'student-2': '6' });
  expect(markOf('student-2').props.value).toBe('6');
  // The held 6 has to be stored before the office's 8, or it would overwrite the correction by
  // arriving later.
  await arrive();
  await isAnswered();
  await correctAsOffice();
  await act(() => queryClient.refetchQueries());
  await waitFor(() => expect(markOf('student-2').props.value).toBe('8'));
});

test("a restored mark that the office has corrected isn't written back with another student's", async () => {
  // The 6 fails and is kept as a restored mark. Saving the 9 of student-5 must leave it out, since
  // the office has set 8 meanwhile.
  const fail = await saveOnPoorLine({ 'student-2': '6' }, { status: 500 });
  await fail();
  await isAnswered();
  await correctAsOffice();
  type('student-5', '9');
  press('roster-save');
  await screen.findByText('حُفظت الدرجات.');
  expect(await stored()).toMatchObject({ 'student-2': 8, 'student-5': 9 });
});

test('a correction that fails is restored, and not the former mark, which has arrived meanwhile', async () => {
  const arrive = await saveOnPoorLine({ 'student-2': '6' });
  type('student-2', '8');
  // The first request is already held, so this failure meets the correction to 8.
  await institutes.fault({ ...bulk, status: 500 });
  press('roster-save');
  press('roster-done');
  await arrive();
  await screen.findByText(/^لم يتأكّد/);
  expect(await stored()).toMatchObject({ 'student-2': 6 });
  press('assessment-assessment-7');
  // By now the sheet has read the stored 6 again. Checking earlier could pass merely because that
  // answer had not arrived to replace the 8.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(markOf('student-2').props.value).toBe('8');
});

test('marks are not sent in the name of whoever has signed in since they were to be saved, and hold up none of theirs', async () => {
  await signInAs('teacher@alnoor.test');
  await openAssessment('assessment-9');
  type('student-2', '15');
  // Saving reads the sheet again before it sends marks. Holding that read leaves a gap in which
  // somebody else can sign in.
  const read = await institutes.hold({ method: 'GET', path: '/assessments/assessment-9/grades' });
  press('roster-save');
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ status: null }));
  await act(() => signInAs('secretary@alnoor.test'));
  await read();
  // Time for the teacher's marks to be sent wrongly, in the secretary's name, once the read is
  // released.
  await act(() => wait(100));
  const { result } = renderHook(useSubmitGradesBulk, inApp);
  const body = { grades: [{ studentId: 'student-5', score: 12 }] };
  await act(() => result.current.mutateAsync({ assessmentId: 'assessment-9', body }));
  // `toMatchObject` also compares the length of arrays, so the secretary's request must be the
  // only one. It would never finish if the teacher's abandoned save still held up the queue.
  expect((await institutes.requests()).filter(({ path }) => path.endsWith('/bulk'))).toMatchObject([{ body }]);
});

test('offline, no typed marks are lost, and an invalid mark in a filtered-out row blocks saving', async () => {
  await signInAs('teacher@alnoor.test');
  await openAssessment('assessment-9');
  // The maximum is 20, so 25 is invalid. The search then hides its row, and saving must stay
  // blocked nevertheless.
  type('student-2', '25');
  type('student-5', '5');
  fireEvent.changeText(screen.getByTestId('roster-search'), 'عمر');
  expect(screen.queryByTestId('mark-student-2')).toBeNull();
  expect(screen.getByTestId('roster-save')).toBeDisabled();

  fireEvent.changeText(screen.getByTestId('roster-search'), '');
  type('student-2', '20');
  await institutes.fault({ method: 'POST', path: '/assessments/assessment-9/grades/bulk', drop: true });
  press('roster-save');
  await screen.findByText(/تعذّر الاتصال/);
  expect(markOf('student-2').props.value).toBe('20');
});

test('a deleted assessment leaves the list at once, and its marks are not requested again', async () => {
  await signInAs('teacher@alnoor.test');
  renderInApp(
    <>
      <Book />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId('assessment-assessment-1'));
  await screen.findByTestId('mark-student-1');
  press('assessment-delete');
  expect(await screen.findByText(/ستُحذف معه 2 علامة/)).toBeOnTheScreen();
  // The word is on the screen more than once. The dialog's button comes last, because its host is
  // rendered after the book.
  fireEvent.press(screen.getAllByText('حذف').at(-1)!);
  await screen.findByTestId('assessments-new');
  expect(screen.queryByTestId('assessment-assessment-1')).toBeNull();
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // A 404 would mean that the marks of the deleted assessment were requested again.
  expect((await institutes.requests()).filter(({ status }) => status === 404)).toEqual([]);
});

test('an assessment is deleted or edited knowingly while its mark sheet is still on the way', async () => {
  await signInAs('teacher@alnoor.test');
  // With the sheet held, the 2 marks named in the warning must be known from elsewhere, and
  // editing must not wait for the sheet either.
  const release = await institutes.hold({ method: 'GET', path: '/assessments/assessment-1/grades' });
  renderInApp(
    <>
      <Book />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId('assessment-assessment-1'));
  press('assessment-delete');
  expect(await screen.findByText(/ستُحذف معه 2 علامة/)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('إلغاء'));
  press('assessment-edit');
  expect(screen.getByTestId('edit-save')).toBeEnabled();
  await release();
});

test('a secretary finds the assessments of a teacher that the latest hundred of the school leave out', async () => {
  await signInAs('secretary@manara.test');
  // The list is requested with a limit of 100, and this teacher's nine assessments are not among
  // the latest hundred of the school.
  actingTeacherStore.getState().setActing({ teacherId: 'manara-teacher-1', teacherName: '' });
  renderInApp(<Book />);
  expect(await screen.findByText('الكل (9)')).toBeOnTheScreen();
});

test('a failed request never looks like an empty list', async () => {
  await signInAs('teacher@alnoor.test');
  // Repeated nine times, so that reading again doesn't succeed before the error is looked for.
  await institutes.fault({ method: 'GET', path: '/assessments', drop: true, times: 9 });
  await institutes.fault({ method: 'GET', path: '/teaching-assignments', drop: true, times: 9 });
  renderInApp(<Book />);
  await screen.findByText('إعادة المحاولة');
  expect(screen.queryByText(/لا تقييمات/)).toBeNull();
  press('assessments-new');
  await screen.findByText('إعادة المحاولة');
  expect(screen.queryByText(/لا توجد شعب/)).toBeNull();
});

test('an intent from another screen is handled once, and resets the mark sheet', async () => {
  await signInAs('teacher@alnoor.test');
  const navigation = createRef<NavigationContainerRef<{ MyAssessments: { intent: BookIntent } }>>();
  // Built by hand because the test needs a reference to the navigation container, to send intents
  // as another screen would.
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigation}>
        <Book />
      </NavigationContainer>
    </QueryClientProvider>,
  );
  const open = {
    sectionId: 'ninth-b',
    sectionName: 'ب',
    assessmentId: 'assessment-9',
    title: 'مذاكرة',
    date: '2026-10-01',
    maxScore: 20,
    typeName: 'مذاكرة',
    gradedCount: 0,
  };
  const ask = (nonce: number) =>
    act(() => navigation.current!.navigate('MyAssessments', { intent: { type: 'open', open, nonce } }));
  ask(1);
  await screen.findByTestId('roster-save');
  type('student-2', '9');
  // Navigating again with the same nonce delivers the intent a second time, and the typed 9 must
  // survive it. The nonce 2 asks anew, so the sheet starts empty.
  ask(1);
  expect(markOf('student-2').props.value).toBe('9');
  ask(2);
  expect((await screen.findByTestId('mark-student-2')).props.value).toBe('');
});
