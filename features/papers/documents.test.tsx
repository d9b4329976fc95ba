/*
 * Tests the student's and the office's document screens against a test server. The first test
 * separates failure from emptiness, both for the whole list and for a single file. The second
 * follows a deletion through its confirmation and then checks the server's request log, since a
 * row that disappears doesn't show what was actually sent.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui/overlays';
import { DocumentsScreen } from './screens/DocumentsScreen';
import { MyDocumentsScreen } from './screens/MyDocumentsScreen';

const institutes = serveInstitutes();
startWithNewPhone();

test("a failed request doesn't look like an empty list, and a document that can't be opened leaves the list visible", async () => {
  await signInAs('student@alnoor.test');
  // Drops the first request for the list. The retry below gets through, which the later search for
  // a document row relies on.
  await institutes.fault({ method: 'GET', path: '/student-documents/student/student-1', drop: true });
  renderInApp(<MyDocumentsScreen />);
  await screen.findByText('تعذّر تحميل الأوراق');
  expect(screen.queryByText('لا توجد أوراق بعد')).toBeNull();
  fireEvent.press(screen.getByText('إعادة المحاولة'));

  await institutes.fault({ method: 'GET', path: '/student-documents/document-1/file', status: 403 });
  fireEvent.press(await screen.findByTestId('document-document-1'));
  await screen.findByText('حدث خطأ غير متوقع. يرجى المحاولة مرة أخرى.');
  // Another document's row must still be there, so the failure to open one file hasn't replaced
  // the list with an error.
  screen.getByTestId('document-document-3');
});

test('deleting a document asks for confirmation, which says who will lose it', async () => {
  await signInAs('archivist@alnoor.test');
  // The alert host is rendered beside the screen so that the confirmation's text and buttons can
  // be found and pressed.
  renderInApp(
    <>
      <DocumentsScreen />
      <AppAlertHost />
    </>,
  );
  const askToDelete = async () => {
    fireEvent.press(await screen.findByLabelText('حذف برنامج المذاكرات'));
    await screen.findByText('«برنامج المذاكرات» — شعبة الصف التاسع أ. لن تظهر لهم بعد الحذف.');
  };
  // The question is asked twice: the first round is cancelled and the second confirmed. Finding
  // the delete button again also shows that cancelling left the document in place.
  await askToDelete();
  fireEvent.press(screen.getByText('إلغاء'));
  await askToDelete();
  fireEvent.press(screen.getByText('حذف'));
  await waitFor(() => expect(screen.queryByText('برنامج المذاكرات') === null).toBe(true));
  const deletions = (await institutes.requests()).filter(({ method }) => method === 'DELETE');
  // Exactly one deletion in the log proves that the cancelled round sent nothing.
  expect(deletions.map(({ path }) => path)).toEqual([expect.stringContaining('/student-documents/document-2')]);
});
