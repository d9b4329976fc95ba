/*
 * Runs the queue screen and the student's card against a test server, in which single requests can
 * be made to fail. The tests read both the screen and the server's request log, because some of
 * the rules, such as sending a request just once, can't be seen in the interface. Each test signs
 * in before it renders, and sets up a fault before the action that is meant to meet it.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { chooser } from '../../core/files/testing';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { PapersCard } from './PapersCard';
import { PapersQueueScreen } from './screens/PapersQueueScreen';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Counts the logged requests whose method and path match exactly, for example "GET
 * /assessment-papers".
 */
const timesAsked = async (wanted: string) =>
  (await institutes.requests()).filter(({ method, path }) => `${method} ${path}` === wanted).length;

test('a refused publication shows the reason and refetches the queue, and a double press sends one request', async () => {
  await signInAs('archivist@alnoor.test');
  renderInApp(<PapersQueueScreen />);
  const publish = await screen.findByTestId('paper-publish-assessment-7');
  const path = '/assessment-papers/paper-2/publish';
  await institutes.fault({ method: 'POST', path, status: 409, message: 'أُضيف طالب بلا علامة' });
  // Both presses come without waiting in between, so the second arrives while the first request is
  // still under way.
  fireEvent.press(publish);
  fireEvent.press(publish);
  await screen.findByText('أُضيف طالب بلا علامة');
  expect(await timesAsked(`POST ${path}`)).toBe(1);
  // One request is the first load and the other is the refetch after the refusal.
  await waitFor(async () => expect(await timesAsked('GET /assessment-papers')).toBe(2));

  // The removed item disappears only after the queue is refetched.
  fireEvent.press(await screen.findByTestId('paper-publish-assessment-7'));
  await screen.findByText('لا ورقة جاهزة للنشر الآن.');
  // The successful second attempt must also clear the reason left by the first.
  expect(screen.queryByText('أُضيف طالب بلا علامة')).toBeNull();
});

test("a failed request doesn't look like an empty queue, and an unreadable file shows an error", async () => {
  await signInAs('archivist@alnoor.test');
  await institutes.fault({ method: 'GET', path: '/assessment-papers', drop: true });
  renderInApp(<PapersQueueScreen />);
  fireEvent.press(await screen.findByText('إعادة المحاولة'));
  // Checked right after pressing retry, before new data has arrived, when a screen that confuses
  // "no data" with "no papers" would show the empty text.
  expect(screen.queryByText('لا ورقة جاهزة للنشر الآن.')).toBeNull();
  // Stands for a file that was picked but can't be read, so the upload has to fail on the device
  // with its own message.
  chooser.chosen = { uri: 'file:///gone.pdf', name: 'gone.pdf' };
  fireEvent.press(await screen.findByTestId('paper-upload-assessment-7'));
  await screen.findByText('تعذّر قراءة الملف المختار');
});

test('a student sees when an answer key was replaced, and no card if there are none', async () => {
  await signInAs('guardian@alnoor.test');
  renderInApp(<PapersCard studentId="student-1" />);
  await screen.findByText(/^آخر تحديث: /);
  screen.unmount();
  renderInApp(<PapersCard studentId="student-2" />);
  // The card also renders nothing while loading, so its absence proves something only after the
  // request has been made.
  await waitFor(async () => expect(await timesAsked('GET /assessment-papers/student/student-2')).toBe(1));
  expect(screen.queryByTestId('papers-card')).toBeNull();
});
