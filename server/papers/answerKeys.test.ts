/** @jest-environment node */
import type { PapersQueue, PublishedPaper } from '../../features/papers/records';
import { archive, pdf } from './testing';

const keyOf = (assessmentId: string) => `/assessment-papers/assessment/${assessmentId}`;
const fileOf = (paperId: string) => `/assessment-papers/${paperId}/file`;

test('the queue tells five states apart, and its totals hold whatever was asked for', async () => {
  const { call } = await archive();
  const queue = async (query = ''): Promise<PapersQueue> =>
    (await call('archivist', 'GET', `/assessment-papers${query}`)).body;
  const { totals, items } = await queue();
  // The five states add up to the whole, 1 + 5 + 1 + 1 + 1 = 9, and `actionable` is the ready one
  // plus the five missing ones.
  expect(totals).toEqual({
    all: 9,
    readyToPublish: 1,
    missing: 5,
    draft: 1,
    published: 1,
    awaitingGrades: 1,
    actionable: 6,
  });
  // Names one assessment for each state. `toMatchObject` lets the other four of the nine pass
  // unmentioned.
  expect(Object.fromEntries(items.map(({ assessmentId, state }) => [assessmentId, state]))).toMatchObject({
    'assessment-1': 'DRAFT',
    'assessment-2': 'MISSING',
    'assessment-6': 'PUBLISHED',
    'assessment-7': 'READY_TO_PUBLISH',
    'assessment-9': 'AWAITING_GRADES',
  });
  // Both filters apply together and leave one item, while the totals equal those of the unfiltered
  // request.
  const drafts = await queue('?state=DRAFT&sectionId=ninth-a');
  expect([drafts.totals, drafts.items.length]).toEqual([totals, 1]);
});

// Without its first character the content no longer counts as a PDF. The second file keeps its
// beginning and is padded to 21 MB, so its size is the reason for the refusal.
test.each([
  ['a text', pdf('x').slice(1), 400, 'الملف المختار ليس ملف PDF'],
  ['21 MB', pdf('x').padEnd(21 * 1024 * 1024), 413, 'الملف أكبر من 20 م.ب'],
])('refuses %s in place of a PDF', async (_, file, status, message) => {
  const { send } = await archive();
  expect(await send('archivist', keyOf('assessment-9'), file)).toEqual({ status, body: { message } });
});

test('an answer key reaches the section once every mark is there, and nobody after its withdrawal', async () => {
  const { call, send, open } = await archive();
  // Larger than the limit for other request bodies.
  const file = pdf('solution').padEnd(2 * 1024 * 1024);
  // Phones send file names URL-encoded.
  const { body: paper } = await send('archivist', keyOf('assessment-1'), file, {}, encodeURIComponent('الحل.pdf'));
  // The name comes back decoded, although it was sent encoded.
  expect(paper.file.originalName).toBe('الحل.pdf');
  // A function, because publishing is tried twice: before the marks are complete and after.
  const publish = () => call('archivist', 'POST', `/assessment-papers/${paper.id}/publish`);
  expect((await publish()).status).toBe(409);
  // 404 and not 403: the student belongs to the section, but the key isn't published yet.
  expect(await open('student', fileOf(paper.id))).toBe(404);

  // These three marks complete the assessment, which is what turns the 409 above into a 200.
  const grades = ['student-1', 'student-3', 'student-4'].map((studentId) => ({ studentId, score: 18 }));
  await call('admin', 'POST', '/assessments/assessment-1/grades/bulk', { grades });
  expect((await publish()).status).toBe(200);
  const listed = async () => {
    const { body } = await call('student', 'GET', '/assessment-papers/student/student-1');
    // Looks for this paper alone, so that other published papers of the section don't affect the
    // count.
    return body.filter(({ paperId }: PublishedPaper) => paperId === paper.id);
  };
  expect(await listed()).toHaveLength(1);
  // Compares first and expects `true`, so a failure prints a boolean and not two texts of 2 MB.
  for (const name of ['student', 'guardian']) expect((await open(name, fileOf(paper.id))) === file).toBe(true);

  await call('archivist', 'POST', `/assessment-papers/${paper.id}/unpublish`);
  expect(await listed()).toEqual([]);
  expect(await open('student', fileOf(paper.id))).toBe(404);
  // Withdrawal keeps the file: the archivist still gets the same content.
  expect((await open('archivist', fileOf(paper.id))) === file).toBe(true);

  await call('admin', 'DELETE', '/assessments/assessment-1');
  // Once the assessment is deleted, its key can't be opened even by the archivist.
  expect(await open('archivist', fileOf(paper.id))).toBe(404);
});

test('a replaced file stays published; another section never gets it', async () => {
  const { call, send, open } = await archive();
  const { body: paper } = await send('archivist', keyOf('assessment-6'), pdf('corrected'));
  // The same id shows that the upload replaced the existing key and didn't add a second one.
  expect(paper).toMatchObject({ id: 'paper-1', publishedAt: expect.any(String) });
  // ISO times in one format sort as text in the order of time, so `>` means later.
  expect(paper.updatedAt > paper.publishedAt).toBe(true);
  expect(await open('student', fileOf('paper-1'))).toBe(pdf('corrected'));
  await call('archivist', 'POST', '/assessment-papers/paper-2/publish');
  // The section is checked before publication, hence 403 and not the 404 that an unpublished key
  // of the own section gives.
  expect(await open('student', fileOf('paper-2'))).toBe(403);
});

test.each(['secretary', 'teacher', 'guardian', 'student'])(
  '%s neither sees the queue nor writes to it',
  async (name) => {
    const { call, send } = await archive();
    expect((await call(name, 'GET', '/assessment-papers')).status).toBe(403);
    expect((await call(name, 'POST', '/assessment-papers/paper-2/publish')).status).toBe(403);
    // The file is a valid PDF, so the role is what gets refused.
    expect((await send(name, keyOf('assessment-9'), pdf('x'))).status).toBe(403);
  },
);
