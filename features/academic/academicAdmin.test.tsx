/*
 * Runs the screens of the academic administration against a test server and reads what a user
 * would see. Most tests enter through `openFromMenu`, then press texts and go back through the
 * screens. Several change data directly by the calls of `api` while a screen is open, as another
 * administrator would, and check that the screen notices. `institutes.fault` makes chosen requests
 * fail.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { assignStudentToSection, fetchStudents } from '../students/api';
import { activateAcademicYear, archiveAcademicYear, createAcademicYear } from './api';
import { AcademicAdminNavigator } from './navigator';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Signs in before rendering, because the screens load their data at once. The alert host stands
 * beside the navigator, so that the confirmations can be found and pressed as well.
 */
async function openFromMenu(testID: string) {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <>
      <AcademicAdminNavigator />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByTestId(testID));
}

const press = async (text: string | RegExp) => fireEvent.press(await screen.findByText(text));
/**
 * Screens further down can still be mounted with their own back buttons. The last one belongs to
 * the screen on top.
 */
const goBack = () => fireEvent.press(screen.getAllByTestId('header-back-button').at(-1)!);

test('archiving the active year says what left the lists and whose accounts were turned off', async () => {
  await openFromMenu('academic-years');
  await press(/· نشطة ·/);
  await press('أرشفة السنة');
  await press('تأكيد');
  await screen.findByText(
    /ما صار خارج العرض:\s+3 شعبة · 9 طالب · \d+ سجل حضور · \d+ تقييم\s+الحسابات:\s+عُطِّل 9 حساب طالب/,
  );
  // One year was archived from the start, and the one just archived makes two.
  await waitFor(() => expect(screen.getAllByText(/· مؤرشفة ·/)).toHaveLength(2));
});

test('a year that holds students stays, and the server says why', async () => {
  await openFromMenu('academic-years');
  await press(/· مؤرشفة ·/);
  await press('حذف');
  // The button of the confirmation has the same label as the one that opens it. Without this wait,
  // the next press could hit the first button again.
  await screen.findByText('تأكيد الحذف');
  await press('حذف');
  await screen.findByText('تعذّر الحذف');
  expect(screen.getByText(/· مؤرشفة ·/)).toBeOnTheScreen();
});

test('after the viewed year was deleted, the lists show the active one', async () => {
  await signInAs('admin@alnoor.test');
  // Needs the session of the line above. `openFromMenu` signs in again afterwards.
  await createAcademicYear({ name: '2031-2032', startDate: '2031-09-01', endDate: '2032-06-30' });
  await openFromMenu('academic-structure');
  // Makes the new year the viewed one, so that its deletion leaves the lists pointing at a year
  // that no longer exists.
  await press('2031-2032');
  await screen.findByRole('heading', { name: '2031-2032' });
  goBack();
  fireEvent.press(await screen.findByTestId('academic-years'));
  await press('2031-2032');
  await press('حذف');
  await screen.findByText('تأكيد الحذف');
  await press('حذف');
  // The year has to be gone from the list before the test moves on, or the schedule could open
  // before the deletion is done.
  await waitFor(() => expect(screen.queryByText('2031-2032')).not.toBeOnTheScreen());
  goBack();
  fireEvent.press(await screen.findByTestId('academic-schedule'));
  await screen.findByTestId('schedule-section-ninth-a');
});

test('activating a year shows it, whichever was viewed before', async () => {
  await signInAs('admin@alnoor.test');
  // Now no year is active, yet the structure screen still shows the sections of the archived one.
  await archiveAcademicYear('alnoor-year-current');
  await openFromMenu('academic-structure');
  await screen.findByTestId('structure-section-ninth-a');
  goBack();
  fireEvent.press(await screen.findByTestId('academic-years'));
  await press('2025-2026');
  await press('تفعيل السنة');
  await press('تأكيد');
  await press('حسناً');
  goBack();
  fireEvent.press(await screen.findByTestId('academic-schedule'));
  // This section belongs to the year just activated, so the schedule has left the one viewed
  // before.
  await screen.findByTestId('schedule-section-last-ninth-a');
});

test('a student who was taken out of a section is no longer counted there on the way back', async () => {
  await openFromMenu('academic-structure');
  fireEvent.press(await screen.findByTestId('structure-section-ninth-a'));
  await press('كريم وليد الحموي');
  await press('فك من الشعبة');
  await press('حذف');
  await screen.findByText('طلاب الشعبة (2)');

  // Used in two ways: polled while the list is refreshed, and later called once, when the error is
  // already on the screen.
  const expectTwo = () =>
    expect(screen.getByTestId('structure-section-ninth-a')).toHaveAccessibleName('الشعبة أ، 2 طالباً');
  goBack();
  await waitFor(expectTwo);

  // When a refetch fails, the screen keeps what it has shown so far.
  await institutes.fault({ method: 'GET', path: '/sections', times: 2, status: 500, message: 'تعطّل الخادم' });
  // Opening another section and coming back makes the structure load again, this time with a
  // failure.
  fireEvent.press(screen.getByTestId('structure-section-ninth-b'));
  await screen.findByText('طلاب الشعبة (3)');
  goBack();
  await screen.findByText('تعطّل الخادم');
  expectTwo();
});

test('a student whom somebody else has moved meanwhile stays in the new section, and the person reads where', async () => {
  await openFromMenu('academic-structure');
  fireEvent.press(await screen.findByTestId('structure-section-ninth-a'));
  await press('كريم وليد الحموي');
  // Moves the student on the server only. The open screen still believes that he is in the first
  // section.
  await assignStudentToSection('student-1', 'ninth-b');
  await press('فك من الشعبة');
  await press('حذف');
  await screen.findByText('«كريم وليد الحموي» الآن في الصف التاسع · ب. لم يتغيّر شيء.');
  await screen.findByText('طلاب الشعبة (2)');
  // Three students were there before, and the one who was moved makes four. Taking him out has
  // changed nothing.
  expect(await fetchStudents({ sectionId: 'ninth-b' })).toHaveLength(4);
});

test('when somebody else activates a year, its sections are not mixed with those of the previous one', async () => {
  await openFromMenu('academic-structure');
  fireEvent.press(await screen.findByTestId('structure-section-ninth-a'));
  await screen.findByText('طلاب الشعبة (3)');
  // Happens after the section was loaded, so the screen holds a section of a year that is no
  // longer active.
  await activateAcademicYear('alnoor-year-last');

  await press('كريم وليد الحموي');
  await press('نقل لشعبة أخرى');
  // The choices still come from the student's own year, without the section that he is already in.
  await screen.findByRole('radio', { name: 'ب' });
  expect(screen.queryByRole('radio', { name: 'أ' })).toBeNull();

  goBack();
  // Waits until the choices are gone, so that the next press on back meets the screen below them.
  await waitFor(() => expect(screen.queryByRole('radio', { name: 'ب' })).not.toBeOnTheScreen());
  goBack();
  await screen.findByTestId('structure-section-last-ninth-a');
  await screen.findByRole('heading', { name: '2025-2026' });
});

test('after adding a section, the screen shows the year that somebody else has activated', async () => {
  await openFromMenu('academic-structure');
  fireEvent.press(await screen.findByTestId('structure-add-section-grade-ninth'));
  fireEvent.changeText(await screen.findByTestId('add-section-names'), 'ج');
  // Comes between typing and sending, so the refresh after the new section is the first to learn
  // of the other year.
  await activateAcademicYear('alnoor-year-last');
  fireEvent.press(screen.getByTestId('add-section-submit'));
  await screen.findByTestId('structure-section-last-ninth-a');
  await screen.findByRole('heading', { name: '2025-2026' });
});

test('a section that was moved to another year can not be edited from the outdated copy', async () => {
  await openFromMenu('academic-structure');
  fireEvent.press(await screen.findByText('2025-2026'));
  fireEvent.press(await screen.findByTestId('structure-section-last-ninth-a'));
  await press('تعديل الشعبة');
  fireEvent.press(await screen.findByRole('radio', { name: '2026-2027' }));
  fireEvent.changeText(screen.getByLabelText('الاسم'), 'ج');
  await press('حفظ');
  await screen.findByText(/لم تعد هذه الشعبة في السنة المعروضة/);
  // Neither the form nor the button that opens it may remain, as both belong to the outdated copy.
  expect(screen.queryByText('تعديل الشعبة')).toBeNull();

  goBack();
  fireEvent.press(await screen.findByText('2026-2027'));
  // The new name and the count of 2 show that the change was saved and that the section kept its
  // students.
  await screen.findByRole('button', { name: 'الشعبة ج، 2 طالباً' });
});

// Each row names the request that fails, the screen, and a text that appears once loading
// succeeds. `SubjectsTeachers` is listed twice because it depends on both requests.
test.each([
  ['/subjects', 'SubjectsTeachers', '2 أساتذة · 4 شعب'],
  ['/teaching-assignments', 'SubjectsTeachers', '2 أساتذة · 4 شعب'],
  ['/teaching-assignments', 'TeachingAssignments', '＋ إسناد جديد'],
])('a failed request for %s never looks like an empty school in %s', async (path, route, text) => {
  await signInAs('admin@alnoor.test');
  await institutes.fault({ method: 'GET', path, status: 500, message: 'تعطّل الخادم' });
  renderInApp(<AcademicAdminNavigator />, route);
  await screen.findByText('تعطّل الخادم');
  // Covers the empty texts of both screens, so each row checks more than it strictly needs.
  expect(screen.queryByText(/لا مواد بعد|بلا أستاذ مُسنَد بعد|لا توجد إسنادات/)).toBeNull();
  await press('إعادة المحاولة');
  await screen.findByText(text);
});

test('"select" never takes students of the search before', async () => {
  await signInAs('admin@alnoor.test');
  renderInApp(<AcademicAdminNavigator />, 'AssignStudents');
  fireEvent.press(await screen.findByRole('button', { name: /^الصف:/ }));
  await press('الصف التاسع');
  fireEvent.press(await screen.findByRole('button', { name: /^الشعبة:/ }));
  await press('أ');
  // The pattern accepts any number, since only the presence of the button matters here.
  await screen.findByText(/^تحديد \d/);
  fireEvent.changeText(screen.getByTestId('assign-search'), 'حلا');
  // Checked without waiting: the button has to vanish as soon as the text changes. If it stayed
  // until the results arrive, a press would select students whom the new search doesn't show.
  expect(screen.queryByText(/^تحديد \d/)).toBeNull();
  await press('تحديد 1');
  // getByTestId fails on more than one match, so this also proves that a single student is listed.
  expect(screen.getByTestId(/^assign-student-/)).toBeChecked();
});
