/*
 * Checks the forms with which an office manages assessment types, edits an assessment and approves
 * changed marks. Each form is rendered alone, with the host of its alerts or news where the test
 * needs one, and the requests go to a served institute. The tests then look at what was sent as
 * well as at what is shown, because the main danger is a write that overwrites, revives or
 * approves something without being asked to.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { remove } from '../../core/http/calls';
import { changeReplies } from '../../core/http/testing';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { NewsHost } from '../../ui/overlays';
import { fetchAssessmentTypes, upsertAssessmentType } from './api';
import { AssessmentActions } from './parts/AssessmentActions';
import { ApproveGradeEditScreen } from './screens/ApproveGradeEditScreen';
import { AssessmentTypeFormScreen } from './screens/AssessmentTypeFormScreen';

const institutes = serveInstitutes();
startWithNewPhone();
// Jest runs these hooks in the order of their definition, so any that the two calls above define
// come before signing in.
beforeEach(() => signInAs('admin@alnoor.test'));

const type = (id: string, text: string) => fireEvent.changeText(screen.getByTestId(id), text);
const press = (id: string) => fireEvent.press(screen.getByTestId(id));
/**
 * Leaves out reads and the requests of signing in, so an empty result means that nothing was
 * changed on the server.
 */
const writes = async () =>
  (await institutes.requests()).filter(({ method, path }) => method !== 'GET' && !/auth/.test(path));

test('adding a type with an existing name asks before overwriting it, even if the list is missing or old', async () => {
  // The form has no list to compare the name with, so the question must rest on a check made when
  // saving.
  await institutes.fault({ method: 'GET', path: '/assessment-types', drop: true });
  renderInApp(
    <>
      <AssessmentTypeFormScreen />
      <AppAlertHost />
    </>,
  );
  await screen.findByText('إعادة المحاولة');
  press('assessment-type-new');
  // The spaces are trimmed, or the name would not match the existing one. The weight is 12.5
  // percent in Arabic digits with an Arabic decimal sign, and is stored as 0.125.
  type('assessment-type-new-name', ' امتحان ');
  type('assessment-type-new-weight', '١٢٫٥');
  press('assessment-type-new-save');
  await screen.findByText('«امتحان» موجود');
  // Until the person confirms, nothing may be written, because posting an existing name overwrites
  // that type.
  expect(await writes()).toEqual([]);

  fireEvent.press(screen.getByText('استبدال'));
  await waitFor(async () =>
    expect((await fetchAssessmentTypes()).at(-1)).toMatchObject({ name: 'امتحان', weight: 0.125 }),
  );

  fireEvent.press(await screen.findByTestId('assessment-type-new'));
  // The list must be read completely before the next step, or it might already contain the type
  // that somebody else adds.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // Somebody else adds it after the list was read.
  await upsertAssessmentType({ name: 'بحث' });
  type('assessment-type-new-name', 'بحث');
  press('assessment-type-new-save');
  await screen.findByText('«بحث» موجود');
});

test('a server that answers with nothing has no types yet', async () => {
  // Without the array check in `fetchAssessmentTypes`, its callers would receive null and fail on
  // searching it.
  changeReplies((reply) => ({ ...reply, data: null }));
  expect(await fetchAssessmentTypes()).toEqual([]);
});

test('a weight that was refused stays typed', async () => {
  renderInApp(
    <>
      <AssessmentTypeFormScreen />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId('assessment-type-type-quiz-edit'));
  // A weight is at most 100 percent, so 101 can't be saved.
  type('assessment-type-type-quiz-input', '101');
  expect(screen.getByTestId('assessment-type-type-quiz-save')).toBeDisabled();
  type('assessment-type-type-quiz-input', '40');
  // Only the first attempt is refused. Pressing save again with the kept 40 goes through and shows
  // 40%.
  await institutes.fault({ method: 'POST', path: '/assessment-types', status: 409, message: 'لا يمكن الآن' });
  press('assessment-type-type-quiz-save');
  await screen.findByText('تعذّر حفظ الوزن');
  fireEvent.press(screen.getByText('حسناً'));
  expect(screen.getByTestId('assessment-type-type-quiz-input').props.value).toBe('40');
  press('assessment-type-type-quiz-save');
  await screen.findByText('40%');
});

test('a switch brings no deleted type back, and takes no weight back that was saved meanwhile', async () => {
  const { id } = await upsertAssessmentType({ name: 'واجب' });
  renderInApp(
    <>
      <AssessmentTypeFormScreen />
      <NewsHost />
    </>,
  );
  await screen.findByTestId(`assessment-type-${id}`);
  // Deleted behind the screen's back, so the row and its switch are still there to be pressed.
  await remove(`/assessment-types/${id}`);
  press(`assessment-type-${id}-teacher`);
  // `changeAssessmentType` reads the types first, finds none of this name and throws `NotSent`
  // instead of posting.
  await screen.findByText(/حُذف هذا النوع/);
  expect(await fetchAssessmentTypes()).not.toContainEqual(expect.objectContaining({ name: 'واجب' }));

  await institutes.fault({ method: 'POST', path: '/assessment-types', delayMs: 300 });
  // Not awaited, so that the switch is pressed while the new weight is still being saved. Both use
  // the same turn, named after the type, so the switch reads 0.45 and sends it along. Had it sent
  // the weight on show, the old one would be back.
  void upsertAssessmentType({ name: 'مذاكرة', weight: 0.45 });
  press('assessment-type-type-quiz-teacher');
  await waitFor(async () =>
    expect(await fetchAssessmentTypes()).toContainEqual(
      expect.objectContaining({ name: 'مذاكرة', weight: 0.45, teacherCanEnter: false }),
    ),
  );
});

const assessment = { assessmentId: 'assessment-7', title: 'سبر', date: '2026-10-12', maxScore: 10, typeName: 'سبر' };

// Both forms go through the same steps, so a row gives only the ids to press and the request whose
// answer is held back.
test.each([
  {
    subject: 'a type',
    form: <AssessmentTypeFormScreen />,
    ids: { open: 'assessment-type-new', field: 'assessment-type-new-name', save: 'assessment-type-new-save' },
    request: { method: 'POST', path: '/assessment-types' },
  },
  {
    subject: 'an assessment',
    form: <AssessmentActions {...assessment} isRating={false} enteredCount={0} onDeleted={() => {}} />,
    ids: { open: 'assessment-edit', field: 'edit-title', save: 'edit-save' },
    request: { method: 'PATCH', path: '/assessments/assessment-7' },
  },
])("the answer to a cancelled form of $subject leaves the next one's text alone", async ({ form, ids, request }) => {
  renderInApp(form);
  const answer = await institutes.hold(request);
  press(ids.open);
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  type(ids.field, 'واجب');
  press(ids.save);
  await waitFor(async () => expect(await institutes.requests()).toContainEqual(expect.objectContaining(request)));
  // The request is already under way, so cancelling closes the form without stopping the answer.
  fireEvent.press(screen.getByText('إلغاء'));
  press(ids.open);
  type(ids.field, 'مشروع');
  await answer();
  // The late answer must have been handled completely before the field is checked, or the test
  // could pass too early.
  await waitFor(() => expect(queryClient.isMutating()).toBe(0));
  expect(screen.getByTestId(ids.field)).toHaveProp('value', 'مشروع');
});

test('an id that would change the path is never sent; a valid one approves the latest request', async () => {
  renderInApp(<ApproveGradeEditScreen />);
  const submit = () => fireEvent.press(screen.getByText('موافقة وتطبيق العلامة'));
  // Trimmed, this is a parent directory segment. In `/grades/../approve` it would remove `grades`
  // and address another path.
  type('approve-mark', ' .. ');
  submit();
  await screen.findByText(/حدث خطأ غير متوقع/);
  expect(await writes()).toEqual([]);

  type('approve-mark', ' 00000001-0000-4000-8000-000000000011 ');
  submit();
  await screen.findByText('العلامة الحالية: 20');
  press('approve-next');
  expect(screen.getByTestId('approve-mark').props.value).toBe('');
  // The body has no `editRequestId`, which leaves the choice of the request to the server.
  expect(await writes()).toMatchObject([{ body: {} }]);
});

test('after a lost answer, an older request for the mark is only approved once the person has confirmed it', async () => {
  renderInApp(
    <>
      <ApproveGradeEditScreen />
      <AppAlertHost />
    </>,
  );
  const mark = '00000001-0000-4000-8000-000000000011';
  const submit = () => fireEvent.press(screen.getByText('موافقة وتطبيق العلامة'));
  // The server carries out the approval but its answer is lost, so the person can't tell whether
  // it took effect. Sending it again would approve the next older request.
  await institutes.fault({ method: 'POST', path: `/grades/${mark}/approve`, loseAnswer: true });
  type('approve-mark', mark);
  submit();
  await screen.findByText(/تعذّر الاتصال/);
  submit();
  await screen.findByText('الموافقة من جديد؟');
  expect(await writes()).toHaveLength(1);
  // A refusal doesn't settle what became of the first approval, so the following attempt has to
  // ask again.
  await institutes.fault({ method: 'POST', path: `/grades/${mark}/approve`, status: 409, message: 'لا يمكن الآن' });
  fireEvent.press(screen.getByText('موافقة'));
  await screen.findByText('لا يمكن الآن');
  submit();
  await screen.findByText('الموافقة من جديد؟');
  fireEvent.press(screen.getByText('موافقة'));
  // The latest request sets 20, as in the test before. Reaching 19 shows that the older one was
  // applied, and only after confirmation.
  await screen.findByText('العلامة الحالية: 19');
});
