/*
 * Checks that pressing the toggle of an account that no longer exists on the server takes its row
 * off the list.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderScreen } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { bulkHardDeleteUsers } from './api';
import { UsersListScreen } from './screens/UsersListScreen';

serveInstitutes();
startWithNewPhone();

test('an account that somebody else has deleted leaves the list when it is to be changed', async () => {
  await act(() => signInAs('admin@alnoor.test'));
  renderScreen(UsersListScreen, { initialRole: 'ACCOUNTANT' });
  const turnOn = await screen.findByTestId('user-toggle-alnoor-disabled');
  // Deletes through the API and not through the screen, so the row is still there to be pressed.
  await bulkHardDeleteUsers(['alnoor-disabled']);
  fireEvent.press(turnOn);
  await waitFor(() => expect(screen.queryAllByTestId('user-alnoor-disabled').length).toBe(0));
  // A remaining neighbour shows that the list did not simply become empty.
  expect(screen.getByTestId('user-alnoor-accountant')).toBeVisible();
});
