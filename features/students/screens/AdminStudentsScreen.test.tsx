/*
 * Types two searches into the student list and checks what it says while the second answer is
 * still on its way.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { AdminStudentsScreen } from './AdminStudentsScreen';

const institutes = serveInstitutes();
startWithNewPhone();

test('a search after one without results says that nobody was found only once the server has', async () => {
  await signInAs('secretary@alnoor.test');
  renderScreen(AdminStudentsScreen);
  const search = (name: string) => fireEvent.changeText(screen.getByPlaceholderText(/^ابحث بالاسم/), name);
  await screen.findByText('كريم وليد الحموي');
  search('كريمم');
  await screen.findByText('لا نتائج مطابقة لبحثك');

  // The delay leaves time to look at the list before the answer comes. Without it, the check for a
  // premature note could run too late to notice one.
  await institutes.fault({ method: 'GET', path: '/admin/students', delayMs: 300 });
  search('كريم');
  expect(screen.queryByText(/^لا /)).toBeNull();
  await screen.findByText('كريم وليد الحموي');
});
