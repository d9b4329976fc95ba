/*
 * Drives the detail screen of one student, deactivated beforehand, against a test server that can
 * be told to drop requests.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { queryClient } from '../../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { deactivateStudent } from '../api';
import { AdminStudentDetailScreen } from './AdminStudentDetailScreen';

const institutes = serveInstitutes();
startWithNewPhone();

const path = '/students/student-1';

test('a change that fails offline shows its error beside the student, and works at the next try', async () => {
  await signInAs('admin@alnoor.test');
  await deactivateStudent('student-1');
  renderScreen(AdminStudentDetailScreen, { studentId: 'student-1' });
  const activate = await screen.findByTestId('student-activate');
  // Both faults have to be in place before the press: the PATCH is the change itself, and the GET
  // is the read that may follow it.
  await institutes.fault({ method: 'PATCH', path, drop: true });
  await institutes.fault({ method: 'GET', path, drop: true });
  fireEvent.press(activate);
  expect(await screen.findByText(/تعذّر الاتصال بالخادم/)).toBeOnTheScreen();
  // Once no read is running any more, the second look at the message shows that the failed read
  // has not removed it.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  expect(screen.getByText(/تعذّر الاتصال بالخادم/)).toBeOnTheScreen();

  fireEvent.press(screen.getByTestId('student-activate'));
  expect(await screen.findByTestId('student-deactivate')).toBeOnTheScreen();
});
