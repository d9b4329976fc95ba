/** @jest-environment node */
import { testServer } from '../testing/people';

/**
 * The text has a space at each end. The schema trims it, so the test of the guardian's view looks
 * for it without them.
 */
const note = {
  studentId: 'student-1',
  sectionId: 'ninth-a',
  category: 'تحذير',
  note: ' لم يحلّ الواجب ',
  visibleToGuardian: false,
};
/**
 * Names no student or section, because an update takes neither.
 */
const change = { category: 'أخرى', note: 'نص', visibleToGuardian: false };

// Note 1 was written by the teacher and note 2 by the secretary, hence 200 and 403 for the same
// change. Notes 2 and 4 are about the same child, but only note 4 is shared with the guardian. The
// secretary passes the section check that stops the teacher and gets 409 instead, because
// student-1 doesn't sit in ninth-b.
test.each([
  ['teacher', 'POST', '/behavioral-notes', note, 201],
  ['teacher', 'POST', '/behavioral-notes', { ...note, sectionId: 'last-ninth-a' }, 403],
  ['secretary', 'POST', '/behavioral-notes', { ...note, sectionId: 'ninth-b' }, 409],
  ['admin', 'POST', '/behavioral-notes', { ...note, category: 'warning' }, 400],
  ['guardian', 'POST', '/behavioral-notes', note, 403],
  ['student', 'GET', '/behavioral-notes', undefined, 403],
  ['guardian', 'GET', '/behavioral-notes/note-2', undefined, 403],
  ['guardian', 'GET', '/behavioral-notes/note-4', undefined, 200],
  ['teacher', 'PATCH', '/behavioral-notes/note-1', change, 200],
  ['teacher', 'PATCH', '/behavioral-notes/note-2', change, 403],
  ['teacher', 'DELETE', '/behavioral-notes/note-4', undefined, 403],
  ['admin', 'DELETE', '/behavioral-notes/note-1', undefined, 204],
] as const)('%s: %s %s %j gives %i', async (name, method, path, body, status) => {
  const { signIn } = await testServer();
  expect((await (await signIn(`${name}@alnoor.test`)).call(method, path, body)).status).toBe(status);
});

test('a note reaches the guardian, by list and notification, while it is meant for them', async () => {
  const { signIn } = await testServer();
  const [secretary, guardian] = [await signIn('secretary@alnoor.test'), await signIn('guardian@alnoor.test')];
  // Counts the text in the guardian's list and in the first notification: 2 means both places, 0
  // neither. The guardian needs some other notification as well, or reading the first one would
  // fail once this one is withdrawn.
  const seen = async () => {
    const { body } = await guardian.call('GET', '/behavioral-notes');
    const { body: notifications } = await guardian.call('GET', '/notifications');
    const texts = [...body.data.map((row: { note: string }) => row.note), notifications.data[0].body];
    return texts.filter((text) => text === 'لم يحلّ الواجب').length;
  };
  const { body: written } = await secretary.call('POST', '/behavioral-notes', note);
  expect(await seen()).toBe(0);
  const { category, note: text } = written;
  // An update expects the category and text each time, so they are sent back unchanged and only
  // the visibility differs.
  const show = (visibleToGuardian = true) =>
    secretary.call('PATCH', `/behavioral-notes/${written.id}`, { category, note: text, visibleToGuardian });
  await show();
  expect(await seen()).toBe(2);

  const count = async () => (await guardian.call('GET', '/notifications')).body.total;
  const before = await count();
  // The note is already shared, so saving it again must not notify a second time.
  await show();
  expect(await count()).toBe(before);

  // Hiding takes the notification back, so the next sharing counts as new and notifies again.
  await show(false);
  expect(await seen()).toBe(0);
  await show();
  expect(await seen()).toBe(2);
  await secretary.call('DELETE', `/behavioral-notes/${written.id}`);
  expect(await seen()).toBe(0);
  // The earlier count included one notification for this note, and deleting the note takes exactly
  // that one away.
  expect(await count()).toBe(before - 1);
});

test('a note belongs to the year in which it was written, also about a student of a former section', async () => {
  const { signIn } = await testServer();
  const { call } = await signIn('admin@alnoor.test');
  // Student and section are last year's while another year is active. Had the note taken the
  // section's year, it would be missing from the first list and appear after last year is
  // activated, the reverse of what is expected.
  const { id } = (
    await call('POST', '/behavioral-notes', { ...note, studentId: 'last-student-1', sectionId: 'last-ninth-a' })
  ).body;
  const isListed = async () =>
    (await call('GET', '/behavioral-notes')).body.data.some((row: { id: string }) => row.id === id);
  expect(await isListed()).toBe(true);
  await call('PATCH', '/academic-years/alnoor-year-last/activate');
  expect(await isListed()).toBe(false);
});
