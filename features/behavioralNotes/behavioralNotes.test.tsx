/*
 * Drives the section, the list, the form and the card for notes against a served institute.
 * `notesOf` puts the first three of these on one navigation stack, so a test can press its way
 * from a student to a saved note as a user would. Tests sign in first, then arrange a fault before
 * the request it should hit, and finally read the screen or the server's list. Some of the texts
 * and counts they expect rest on notes that the institute already has.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { stackOf } from '../../ui/navigators';
import { AppAlertHost, NewsHost } from '../../ui/overlays';
import { createBehavioralNote, fetchBehavioralNotes } from './api';
import { BehavioralNotesCard } from './BehavioralNotesCard';
import { BehavioralNotesSection } from './BehavioralNotesSection';
import { BehavioralNoteFormScreen } from './screens/BehavioralNoteFormScreen';
import { BehavioralNotesListScreen } from './screens/BehavioralNotesListScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const press = (id: string) => fireEvent.press(screen.getByTestId(id));
/**
 * Waits until no query is fetching. A check that something is absent needs this, as it would also
 * pass while the data is still on its way.
 */
const settled = () => waitFor(() => expect(queryClient.isFetching()).toBe(0));

/** The notes and their form, opened from the notes of one student. */
const notesOf = (studentId: string) =>
  stackOf({
    Student: {
      component: () => <BehavioralNotesSection studentId={studentId} sectionId="ninth-a" studentName="كريم" />,
    },
    BehavioralNotes: { component: BehavioralNotesListScreen },
    BehavioralNoteForm: { component: BehavioralNoteFormScreen },
  });

/**
 * Goes by way of the list, whose route carries the student but no section, and leaves the form
 * filled in but unsent.
 */
async function openForm(studentId: string) {
  const Notes = notesOf(studentId);
  renderInApp(<Notes />);
  fireEvent.press(await screen.findByTestId('student-notes-all'));
  fireEvent.press(await screen.findByTestId('notes-add'));
  fireEvent.press(await screen.findByTestId('note-category-أخرى'));
  // The spaces around the text are there to be trimmed: the saved note is expected without them.
  fireEvent.changeText(screen.getByTestId('note-text'), ' نصّ ');
}

test('a note about one student finds their section, and is written once though its answer gets lost', async () => {
  await signInAs('secretary@alnoor.test');
  await openForm('student-1');
  await screen.findByText('كريم وليد الحموي');
  // The first press stores the note but its answer is lost, so the second press must recognise the
  // stored note instead of adding another.
  await institutes.fault({ method: 'POST', path: '/behavioral-notes', loseAnswer: true });
  fireEvent.press(screen.getByText('حفظ الملاحظة'));
  await screen.findByText(/تعذّر الاتصال/);
  fireEvent.press(screen.getByText('حفظ الملاحظة'));
  await waitFor(() => expect(screen.queryByTestId('note-text') === null).toBe(true));
  const { data } = await fetchBehavioralNotes({ studentId: 'student-1' });
  // Three entries in all: the new note once, then two that were there before. A second copy would
  // make four and fail. The section shows that the form took it from the student's profile.
  expect(data.map(({ note, sectionId }) => [note, sectionId])).toEqual([
    ['نصّ', 'ninth-a'],
    expect.anything(),
    expect.anything(),
  ]);
});

test('a note that fails to save shows an error, also if its author has gone back meanwhile', async () => {
  await signInAs('secretary@alnoor.test');
  const Notes = notesOf('student-1');
  renderInApp(
    <>
      <Notes />
      <NewsHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId('student-notes-add'));
  fireEvent.press(await screen.findByTestId('note-category-أخرى'));
  fireEvent.changeText(screen.getByTestId('note-text'), 'نصّ');
  // The delay leaves 300 ms in which the form can be left while the save is still running.
  await institutes.fault({ method: 'POST', path: '/behavioral-notes', delayMs: 300, status: 500 });
  fireEvent.press(screen.getByText('حفظ الملاحظة'));
  await screen.findByText('...جارٍ الحفظ');
  // Screens beneath may stay mounted with a back button of their own; the last one belongs to the
  // form.
  fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);
  await screen.findByText(/^لم يتأكّد/);
  expect(screen.queryByTestId('note-text')).toBeNull();
});

test('an older note with the same text is not mistaken for the one whose request was lost', async () => {
  await signInAs('secretary@alnoor.test');
  const about = { studentId: 'student-1', sectionId: 'ninth-a', category: 'أخرى', visibleToGuardian: false };
  // Four notes, so the first one drops out of the three that the section shows. The form needs the
  // student's longer list to know that this note existed before the lost request.
  for (const note of ['نسي كتابه.', 'أول', 'ثانٍ', 'ثالث']) await createBehavioralNote({ ...about, note });
  const Notes = notesOf('student-1');
  renderInApp(<Notes />);
  await screen.findByText('ثالث');
  press('student-notes-add');
  fireEvent.press(await screen.findByTestId('note-category-أخرى'));
  fireEvent.changeText(screen.getByTestId('note-text'), 'نسي كتابه.');
  await institutes.fault({ method: 'POST', path: '/behavioral-notes', drop: true });
  fireEvent.press(screen.getByText('حفظ الملاحظة'));
  await screen.findByText(/تعذّر الاتصال/);
  fireEvent.press(screen.getByText('حفظ الملاحظة'));
  await waitFor(() => expect(screen.queryByTestId('note-text') === null).toBe(true));
  const { data } = await fetchBehavioralNotes({ studentId: 'student-1' });
  // One from the setup and one from the second press; a single match would mean that the old note
  // was taken for the new one.
  expect(data.filter(({ note }) => note === 'نسي كتابه.')).toHaveLength(2);
});

test("with an archived year on view, the form offers that year's sections and their students", async () => {
  await signInAs('admin@alnoor.test');
  const Form = stackOf({ BehavioralNoteForm: { component: BehavioralNoteFormScreen } });
  renderInApp(
    <>
      <Form />
      <AppAlertHost />
    </>,
  );
  // Finds a field by its label followed by the placeholder, so it works while nothing is chosen in
  // it yet.
  const choose = async (field: string, name: RegExp) => {
    fireEvent.press(await screen.findByRole('button', { name: `${field}: اختر…` }));
    fireEvent.press(await screen.findByRole('radio', { name }));
  };
  fireEvent.press(await screen.findByTestId('year-scope'));
  fireEvent.press(await screen.findByText(/مؤرشفة/));
  await choose('الشعبة', /التاسع · أ/);
  await choose('الطالب', /مجد سليم الطويل/);
});

test('the guardian sees only notes that are visible to them, and no card if there are none', async () => {
  await signInAs('guardian@alnoor.test');
  renderInApp(<BehavioralNotesCard studentId="student-1" />);
  await screen.findByText(/ساعد زملاءه/);
  expect(screen.queryByText(/شارد الذهن/)).toBeNull();
  screen.unmount();
  renderInApp(<BehavioralNotesCard studentId="student-2" />);
  await settled();
  expect(screen.queryByTestId('behavioral-notes-card')).toBeNull();
});

test("a failed read doesn't say that a student has no notes", async () => {
  await signInAs('admin@alnoor.test');
  await institutes.fault({ method: 'GET', path: '/behavioral-notes', drop: true });
  const Notes = notesOf('student-1');
  renderInApp(<Notes />);
  fireEvent.press(await screen.findByText('إعادة المحاولة'));
  expect(screen.queryByText(/لا توجد ملاحظات/)).toBeNull();
  await screen.findByText(/ساعد زملاءه/);
  press('student-notes-add');
  await screen.findByTestId('note-text');
});
