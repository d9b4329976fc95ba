/*
 * Runs the edit form in a real stack above the detail screen, against a test server that can
 * refuse a request, lose its answer or hold it back. A save may take up to three requests: one for
 * the record, one for the transfer to another section and one for the login account. The tests
 * interrupt it at different points and then compare the recorded writes and the stored student
 * with what was typed. `openForm` has to come first in each of them, since it signs in and opens
 * the form.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { navigationContainer } from '../../../core/inFront';
import { queryClient } from '../../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderInApp } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { fetchStudentProfile } from '../api';
import type { StudentRoutes } from '../routes';
import { AdminStudentDetailScreen } from './AdminStudentDetailScreen';
import { EditStudentScreen } from './EditStudentScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const Stack = createNativeStackNavigator<StudentRoutes>();
const profile = '/students/student-1';

/**
 * The detail screen lies below the form, so a test can go back to it and open the form again.
 * Waiting for the button of a section makes sure that the sections have loaded before a test
 * presses one.
 */
async function openForm() {
  await signInAs('admin@alnoor.test');
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen
        name="AdminStudentDetail"
        component={AdminStudentDetailScreen}
        initialParams={{ studentId: 'student-1' }}
      />
      <Stack.Screen name="EditStudent" component={EditStudentScreen} />
    </Stack.Navigator>,
  );
  fireEvent.press(await screen.findByTestId('student-edit'));
  await screen.findByTestId('student-section-ninth-b');
}

/**
 * Each of the three edits belongs to a different request: the last name to the record, the section
 * to the transfer and the email to the account. The space after the last name is typed on purpose,
 * as the stored name must come out without it.
 */
function typeChanges() {
  fireEvent.changeText(screen.getByTestId('student-lastName'), 'الشامي ');
  fireEvent.press(screen.getByTestId('student-section-ninth-b'));
  fireEvent.changeText(screen.getByTestId('student-email'), 'karim@alnoor.test');
}
const save = () => fireEvent.press(screen.getByTestId('student-save'));

/**
 * Reads are left out, and so are paths with "auth" in them, so that signing in does not count as a
 * save.
 */
const writes = async () =>
  (await institutes.requests()).filter(({ method, path }) => method !== 'GET' && !/auth/.test(path));

// A refused request has changed nothing and must be sent again. One that was done, but whose
// answer was lost, must not be, although the form sees a failure in both cases.
test.each([
  ['PATCH', profile, 'refused'],
  ['POST', `${profile}/transfer`, 'refused'],
  ['PATCH', '/users/alnoor-student-1', 'refused'],
  ['PATCH', profile, 'done, unheard of'],
  ['POST', `${profile}/transfer`, 'done, unheard of'],
])('with %s %s %s, a retry sends only what is still missing', async (method, path, outcome) => {
  await openForm();
  const isRefused = outcome === 'refused';
  await institutes.fault({ method, path, ...(isRefused ? { status: 409, message: 'لا يمكن' } : { loseAnswer: true }) });
  typeChanges();
  save();
  expect(await screen.findByText(isRefused ? 'لا يمكن' : /الاتصال/)).toBeOnTheScreen();
  const tried = await writes();
  // The failed request is the last one so far, which shows that the save stopped there and did not
  // go on to the next step.
  expect(tried.at(-1)).toMatchObject({ method, path });
  // Screens hear of fetched data in a timer of their own.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await act(() => new Promise((resolve) => setTimeout(resolve)));

  save();
  await waitForElementToBeRemoved(() => screen.getByTestId('student-save'));
  expect(await fetchStudentProfile('student-1')).toMatchObject({
    lastName: 'الشامي',
    sectionId: 'ninth-b',
    user: { email: 'karim@alnoor.test' },
  });
  // Without the refused attempt, each path must be left exactly once. A step that was repeated
  // after it had been done would add a fourth entry. Sorting keeps the order of the requests out
  // of the comparison.
  const done = (await writes()).filter(({ status }) => status !== 409);
  expect(done.map(({ path }) => path).sort()).toEqual([profile, `${profile}/transfer`, '/users/alnoor-student-1']);
});

test('what is typed stays, and is sent, when a save of the form opened before is answered meanwhile', async () => {
  await openForm();
  const type = (field: string, text: string) => fireEvent.changeText(screen.getByTestId(`student-${field}`), text);
  // The PATCH stays unanswered until `answer` is called, which gives the test time to leave the
  // form and open it again.
  const answer = await institutes.hold({ method: 'PATCH', path: profile });
  type('motherName', 'هناء');
  save();
  // The request must have reached the server before the form is left, or the test would not be
  // about an unanswered save.
  await waitFor(async () => expect(await writes()).toHaveLength(1));
  act(() => navigationContainer.current!.goBack());
  fireEvent.press(screen.getByTestId('student-edit'));
  type('fatherName', 'مروان');
  type('email', 'karim@alnoor.test');
  await answer();
  // The answered save brings the mother's name into the new form, and the father's name typed
  // there in the meantime has to survive that.
  await waitFor(() => expect(screen.getByTestId('student-motherName')).toHaveProp('value', 'هناء'));
  expect(screen.getByTestId('student-fatherName')).toHaveProp('value', 'مروان');
  save();
  await waitForElementToBeRemoved(() => screen.getByTestId('student-save'));
  expect(await fetchStudentProfile('student-1')).toMatchObject({
    fatherName: 'مروان',
    motherName: 'هناء',
    user: { email: 'karim@alnoor.test' },
  });
  // The account is written last and its body holds the email alone, so the father's name went out
  // in a request before it.
  expect((await writes()).at(-1)!.body).toEqual({ email: 'karim@alnoor.test' });
});

// Both situations leave the app without a fresh record: in one the answer is still missing, in the
// other the reads after it fail. A second save built on the old record alone would put the old
// mother's name back.
test.each(['is still unanswered', 'was answered, though nothing could be read again'])(
  'a second save keeps the part of the name that the first one has changed, which %s',
  async (situation) => {
    await openForm();
    const answer = await institutes.hold({ method: 'PATCH', path: profile });
    fireEvent.changeText(screen.getByTestId('student-motherName'), 'هناء');
    save();
    await waitFor(async () => expect(await writes()).toHaveLength(1));
    act(() => navigationContainer.current!.goBack());
    if (situation !== 'is still unanswered') {
      await institutes.fault({ method: 'GET', path: profile, drop: true, times: 9 });
      await answer();
      await waitFor(() => expect(queryClient.isMutating()).toBe(0));
    }
    fireEvent.press(screen.getByTestId('student-edit'));
    fireEvent.changeText(screen.getByTestId('student-fatherName'), 'مروان');
    save();
    // In the first situation, the held answer is let go only here, after the second save was
    // pressed.
    await answer();
    await waitForElementToBeRemoved(() => screen.getByTestId('student-save'));
    expect((await writes()).at(-1)!.body).toMatchObject({ fatherName: 'مروان', motherName: 'هناء' });
  },
);

test('offline, the form keeps everything that was typed', async () => {
  await openForm();
  typeChanges();
  await institutes.fault({ method: 'PATCH', path: profile, drop: true });
  await institutes.fault({ method: 'GET', path: profile, drop: true, times: 9 });
  save();
  await screen.findByText(/الاتصال/);
  // A last request that is a GET without a status means that the read after the failed save has
  // been tried and has failed too. Only then is it worth checking that the fields were left alone.
  await waitFor(async () =>
    expect((await institutes.requests()).at(-1)).toMatchObject({ method: 'GET', status: null }),
  );
  expect(screen.getByTestId('student-lastName')).toHaveProp('value', 'الشامي ');
  expect(screen.getByTestId('student-email')).toHaveProp('value', 'karim@alnoor.test');
});

test('nothing is sent where nothing was changed', async () => {
  await openForm();
  // A space at the end must not count as a change of the last name.
  fireEvent.changeText(screen.getByTestId('student-lastName'), 'الحموي ');
  save();
  expect(await screen.findByText('لم تُعدّل أي حقل.')).toBeOnTheScreen();
  expect(await writes()).toEqual([]);
});

// The first move reaches the server, but the app learns neither that nor the new section. It still
// takes the student to be in ninth-a, so choosing ninth-a again could look like no change at all.
test('a student can be moved back although the answer to the transfer was lost and the record could not be read', async () => {
  await openForm();
  const moveTo = (section: string) => {
    fireEvent.press(screen.getByTestId(`student-section-${section}`));
    save();
  };
  await institutes.fault({ method: 'POST', path: `${profile}/transfer`, loseAnswer: true });
  await institutes.fault({ method: 'GET', path: profile, drop: true, times: 2 });
  moveTo('ninth-b');
  await screen.findByText(/الاتصال/);
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  moveTo('ninth-a');
  await screen.findByText(/ما أرسلته قبله مسجَّل/);
  // The form has to take over ninth-b from the server first. After that, ninth-a differs from the
  // stored section, and the third save can send the move back.
  await waitFor(() => expect(screen.getByTestId('student-section-ninth-b')).toBeSelected());
  moveTo('ninth-a');
  await waitForElementToBeRemoved(() => screen.getByTestId('student-save'));
  expect((await fetchStudentProfile('student-1')).sectionId).toBe('ninth-a');
});
