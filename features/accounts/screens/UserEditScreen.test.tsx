/*
 * Checks that the edit form reckons with a save whose outcome it never learned. The screen runs
 * against the test server, and the stored account is read back after each save.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { fetchUser } from '../api';
import { UserEditScreen } from './UserEditScreen';

const institutes = serveInstitutes();
startWithNewPhone();

test('an e-mail address that is typed back after a save whose answer was lost is saved too', async () => {
  await signInAs('admin@alnoor.test');
  const user = await fetchUser('alnoor-accountant');
  renderScreen(UserEditScreen, { user });
  const saveAs = (email: string) => {
    fireEvent.changeText(screen.getByTestId('user-edit-email'), email);
    fireEvent.press(screen.getByTestId('user-edit-submit'));
  };
  // The server carries out this PATCH, but its answer never arrives. The form reports a connection
  // error although the new address is stored.
  await institutes.fault({ method: 'PATCH', path: `/users/${user.id}`, loseAnswer: true });
  saveAs('stranger@alnoor.test');
  await screen.findByText(/الاتصال/);
  expect((await fetchUser(user.id)).email).toBe('stranger@alnoor.test');
  // This address equals the one in the route's account, so a comparison with that record alone
  // would find no change and send nothing.
  saveAs(user.email!);
  await waitFor(async () => expect((await fetchUser(user.id)).email).toBe(user.email));
});
