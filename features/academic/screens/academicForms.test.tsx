/*
 * Drives the subject and section forms as an admin and checks what they send or allow. Items to
 * edit are fetched from the served institute first and handed to the form as route params, and
 * saved then reads the body of the one write that followed.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { fetchSections, fetchSubjects } from '../api';
import { CreateSectionScreen } from './CreateSectionScreen';
import { CreateSubjectScreen } from './CreateSubjectScreen';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Loading sends GET requests and signing in uses auth paths, so both are left out. Waiting for
 * exactly one write lets the request arrive, and fails if a form sends nothing or has sent two.
 */
const saved = async () => {
  const write = await waitFor(async () => {
    const writes = (await institutes.requests()).filter(({ method, path }) => method !== 'GET' && !/auth/.test(path));
    expect(writes).toHaveLength(1);
    return writes[0]!;
  });
  return write.body;
};

test('a subject that never said whether it needs a teacher keeps its teacher', async () => {
  await signInAs('admin@alnoor.test');
  // Takes the field out of the fetched subject, so the form gets undefined, neither true nor
  // false. The save must then send true.
  const { requiresTeacher: _, ...item } = (await fetchSubjects()).find(({ code }) => code === 'MATH')!;
  renderScreen(CreateSubjectScreen, { item });
  fireEvent.press(screen.getByText('إلغاء اختيار اللون'));
  fireEvent.press(screen.getByText('حفظ'));
  expect(await saved()).toEqual({ name: 'الرياضيات', code: 'MATH', requiresTeacher: true });
});

test('a subject outside the curriculum gets a code that nothing else has', async () => {
  await signInAs('admin@alnoor.test');
  renderScreen(CreateSubjectScreen);
  fireEvent.press(screen.getByText(/اكتب اسمها يدوياً/));
  // "MDHAKRH" is taken, which the form knows once the subjects are loaded.
  await waitFor(() => {
    // Typing is repeated in each attempt, so that a later attempt enters the name with the loaded
    // subjects at hand. The suffix 2 appears only then.
    fireEvent.changeText(screen.getByLabelText('الاسم'), 'مذاكرة');
    expect(screen.getByText(/MDHAKRH2/)).toBeOnTheScreen();
  });
});

test('a section has a whole number of places, or no limit', async () => {
  await signInAs('admin@alnoor.test');
  // Picks a section that has a limit, so that saving without one is a real change.
  const item = (await fetchSections()).find(({ capacity }) => capacity)!;
  renderScreen(CreateSectionScreen, { item });
  const canSaveWith = (capacity: string) => {
    fireEvent.changeText(screen.getByLabelText('السعة (اختياري)'), capacity);
    return !screen.getByLabelText('حفظ').props.accessibilityState?.disabled;
  };
  // Zero, a fraction and a word are refused; 30 is accepted in Arabic or Latin digits, and a blank
  // means no limit. The order matters: the blank comes last and stays in the field, so the save
  // below must send no capacity.
  expect(['0', '2.5', 'كثير', '٣٠', '30', ' '].map(canSaveWith)).toEqual([false, false, false, true, true, true]);

  fireEvent.press(screen.getByText('حفظ'));
  const { name, gradeId, academicYearId } = item;
  expect(await saved()).toEqual({ name, gradeId, academicYearId });
});
