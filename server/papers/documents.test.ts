/** @jest-environment node */
import type { StudentDocument } from '../../features/papers/records';
import { archive, pdf } from './testing';

/**
 * The same string is uploaded and later compared with the download, so a single changed byte fails
 * the test.
 */
const file = pdf('timetable');

// student@ is student-1 of section A and a child of guardian@, whose other child is student-2 of section B.
test.each([
  ['everybody', { scope: 'ALL_STUDENTS' }, ['student', 'guardian', 'guardian2']],
  ['their section', { scope: 'SECTION', sectionId: 'ninth-b' }, ['guardian']],
  ['chosen students', { scope: 'STUDENTS', studentIds: '["student-3","student-3"]' }, ['guardian2']],
] as const)('a document for %s is listed and opens for them and their guardians alone', async (_, address, readers) => {
  const { call, send, open } = await archive();
  const { status, body: sent } = await send('archivist', '/student-documents', file, { title: ' برنامج ', ...address });
  // The title was sent with spaces around it and has to come back trimmed.
  expect([status, sent.title]).toEqual([201, 'برنامج']);

  // The children whose lists each account may ask for. A guardian reads one list per child, so the
  // document only has to appear in one of them.
  const children = { student: ['student-1'], guardian: ['student-1', 'student-2'], guardian2: ['student-3'] };
  for (const [name, studentIds] of Object.entries(children)) {
    const lists = await Promise.all(
      studentIds.map((id) => call(name, 'GET', `/student-documents/student/${id}`).then(({ body }) => body)),
    );
    const isListed = lists.flat().some(({ id }: StudentDocument) => id === sent.id);
    const opened = await open(name, `/student-documents/${sent.id}/file`);
    // Listing and opening are checked together. A reader finds the document and gets its bytes
    // back, while the others find it in no list and get 403 even with its direct path.
    expect([name, isListed, opened]).toEqual(
      (readers as readonly string[]).includes(name) ? [name, true, file] : [name, false, 403],
    );
  }

  await call('archivist', 'DELETE', `/student-documents/${sent.id}`);
  // Someone who could open the document a moment ago now gets 404, not 403, because the record
  // itself is gone.
  expect(await open(readers[0], `/student-documents/${sent.id}/file`)).toBe(404);
});

test('two hundred students with long ids fit, one more is refused', async () => {
  const { call, send } = await archive();
  const address = (count: number) => ({
    title: 'نشرة',
    scope: 'STUDENTS',
    studentIds: JSON.stringify(Array.from({ length: count }, (_, index) => `student-of-a-very-long-name-${index}`)),
  });
  // The 200 ids make a JSON text of about 6,700 characters. The 404 instead of a 400 shows that
  // neither their length nor their number was refused.
  expect(await send('archivist', '/student-documents', file, address(200))).toMatchObject({ status: 404 });
  expect(await send('archivist', '/student-documents', file, address(201))).toMatchObject({ status: 400 });
  // Only the three sample documents are there, so neither request left a record behind.
  expect((await call('archivist', 'GET', '/student-documents')).body).toHaveLength(3);
});

test('an upload that a browser repeats is kept once', async () => {
  const { call, send } = await archive({ now: new Date() });
  const upload = (title: string) => send('archivist', '/student-documents', file, { title, scope: 'ALL_STUDENTS' });
  // The elements are awaited in turn, so the second upload starts after the first has been
  // answered.
  const [first, repeated] = [await upload('نشرة'), await upload('نشرة')];
  expect(repeated).toEqual(first);
  await upload('نشرة أخرى');
  // Three samples and two different titles make five: the repeated upload added nothing.
  expect((await call('archivist', 'GET', '/student-documents')).body).toHaveLength(5);
});

// The last two rows use a path that is open to students and guardians for their own lists. They
// are refused because of whose list it is, not because of the role.
test.each([
  ['admin', 'GET', '/student-documents', 200],
  ['admin', 'DELETE', '/student-documents/document-1', 403],
  ['student', 'GET', '/student-documents', 403],
  ['student', 'GET', '/student-documents/student/student-2', 403],
  ['guardian2', 'GET', '/student-documents/student/student-1', 403],
] as const)('%s: %s %s gives %i', async (name, method, path, status) => {
  const { call } = await archive();
  expect((await call(name, method, path)).status).toBe(status);
});
