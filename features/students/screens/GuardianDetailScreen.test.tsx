/*
 * Opens the screen of a guardian whose data the server leaves out of its answer, and expects the
 * failure title.
 */
import { act, screen } from '@testing-library/react-native';

import { changeReplies } from '../../../core/http/testing';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderScreen } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import { GuardianDetailScreen } from './GuardianDetailScreen';

serveInstitutes();
startWithNewPhone();

test('a server that answers with nothing has failed to send the guardian', async () => {
  // Only the reply for this guardian is emptied. All others pass unchanged, so signing in still
  // works.
  changeReplies((reply) => (reply.config.url === '/guardians/guardian-1' ? { ...reply, data: null } : reply));
  await act(() => signInAs('admin@alnoor.test'));
  renderScreen(GuardianDetailScreen, { guardianId: 'guardian-1' });
  await screen.findByText('تعذّر تحميل بيانات ولي الأمر');
});
