/*
 * Runs the screen against the served institutes and checks which students a section is offered,
 * how the picks follow a transfer whose answer was lost, and that a late section in a long list
 * can be chosen. The tests sign in as the admin, choose a grade and a section through the search
 * field, then read the counts in the headings. The viewed year outlives one render, so it is
 * cleared after each test.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { createAcademicYear, createSection } from '../api';
import { useSetViewedYear } from '../viewedYear';
import { AssignStudentsScreen } from './AssignStudentsScreen';

const institutes = serveInstitutes();
startWithNewPhone();
beforeEach(() => signInAs('admin@alnoor.test'));

/**
 * Renders the setter hook on its own, apart from the screen, and clears the year when no id is
 * given. The id also serves as the name, which no test here looks up.
 */
function viewYear(id: string | undefined) {
  const { result } = renderHook(useSetViewedYear);
  act(() => result.current(id ? { id, name: id } : null));
}
afterEach(() => viewYear(undefined));

/** Opens the screen for a section of the ninth grade. */
async function chooseSection(section: string) {
  renderScreen(AssignStudentsScreen);
  const choose = async (field: string, choice: string) => {
    // Looked up anew at each use, by the text an unchosen field shows, so it matches only until a
    // choice is made.
    const select = () => screen.getByRole('button', { name: `${field}: اختر…` });
    await waitFor(() => expect(select()).toBeEnabled());
    fireEvent.press(select());
    fireEvent.changeText(await screen.findByLabelText('بحث'), choice);
    fireEvent.press(await screen.findByRole('radio', { name: choice }));
  };
  await choose('الصف', 'الصف التاسع');
  await choose('الشعبة', section);
}

test('students of the active year can move into a coming year, but not into a past one', async () => {
  viewYear('alnoor-year-last');
  await chooseSection('أ');
  await screen.findByText('متاحون للإضافة (2)');
  expect(screen.getByText(/تعمل في أرشيف/)).toBeOnTheScreen();
  expect(screen.queryByText(/يُخرجه من قوائم السنة الجارية/)).toBeNull();
  screen.unmount();

  // The section is created inside the new year, so that the same two choices find one there.
  const next = await createAcademicYear({ name: '2031-2032', startDate: '2031-09-01', endDate: '2032-06-30' });
  await createSection({ name: 'أ', gradeId: 'grade-ninth', academicYearId: next.id });
  viewYear(next.id);
  await chooseSection('أ');
  await screen.findByText('متاحون للإضافة (9)');
  expect(screen.getByText(/سنة قادمة/)).toBeOnTheScreen();
  expect(screen.getByText(/يُخرجه من قوائم السنة الجارية/)).toBeOnTheScreen();
});

test('a student whose transfer went through without an answer no longer counts as picked', async () => {
  await chooseSection('ب');
  const students = await screen.findAllByTestId(/^assign-student-/);
  for (const student of students.slice(0, 2)) fireEvent.press(student);
  // The server does the transfer but its answer is lost, so the app sees a failure for a student
  // who is in the section by then.
  await institutes.fault({ method: 'POST', path: '/students/student-3/transfer', loseAnswer: true });
  fireEvent.press(screen.getByText('إضافة 2 إلى «ب»'));
  await screen.findByText('طلاب الشعبة (5)');
  await screen.findByText('إضافة 0 إلى «ب»');
});

test('the last of more than a hundred sections can be filled', async () => {
  const names = Array.from({ length: 101 }, (_, index) => `شعبة ${index + 1}`);
  for (const name of names)
    await createSection({ name, gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current' });
  // The last of the 101 names is searched for, since a list cut off at a hundred could leave it
  // out.
  await chooseSection('شعبة 101');
  await screen.findByText('متاحون للإضافة (9)');
});
