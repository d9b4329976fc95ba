/** @jest-environment node */
import type { PaperQueueItem, PapersQueue } from '../../features/papers/records';
import { API_BASE_PATH } from '../app';
import { testServer } from '../testing/people';
import { smallPdf } from './smallPdf';

/** Files are texts here, a letter a byte. */
const pdf = (line: string) => smallPdf(line).toString('latin1');

/** Sends a file as a browser does, and reads one as it is. */
async function archive() {
  const { app, signIn } = await testServer();
  const people = new Map<string, Awaited<ReturnType<typeof signIn>>>();
  const as = async (name: string) => {
    const person = people.get(name) ?? (await signIn(`${name}@alnoor.test`));
    people.set(name, person);
    return person;
  };
  const headersOf = async (name: string) => ({ authorization: `Bearer ${(await as(name)).tokens.accessToken}` });
  return {
    call: async (name: string, ...asked: Parameters<Awaited<ReturnType<typeof signIn>>['call']>) =>
      (await as(name)).call(...asked),
    send: async (name: string, assessmentId: string, file: string, fileName = 'key.pdf') => {
      const form = new FormData();
      form.append('file', new Blob([new Uint8Array(Buffer.from(file, 'latin1'))]), fileName);
      const request = new Request('http://server', { method: 'POST', body: form });
      const reply = await app.inject({
        method: 'POST',
        url: `${API_BASE_PATH}/assessment-papers/assessment/${assessmentId}`,
        headers: { ...(await headersOf(name)), 'content-type': request.headers.get('content-type')! },
        payload: Buffer.from(await request.arrayBuffer()),
      });
      return { status: reply.statusCode, body: reply.json() };
    },
    open: async (name: string, paperId: string) => {
      const url = `${API_BASE_PATH}/assessment-papers/${paperId}/file`;
      const reply = await app.inject({ url, headers: await headersOf(name) });
      return reply.statusCode === 200 ? reply.rawPayload.toString('latin1') : reply.statusCode;
    },
  };
}

test('the queue tells five states apart, and its totals hold whatever was asked for', async () => {
  const { call } = await archive();
  const queue = async (query = ''): Promise<PapersQueue> =>
    (await call('archivist', 'GET', `/assessment-papers${query}`)).body;
  const { totals, items } = await queue();
  expect(totals).toEqual({
    all: 9,
    readyToPublish: 1,
    missing: 5,
    draft: 1,
    published: 1,
    awaitingGrades: 1,
    actionable: 6,
  });
  expect(Object.fromEntries(items.map(({ assessmentId, state }) => [assessmentId, state]))).toMatchObject({
    'assessment-1': 'DRAFT',
    'assessment-2': 'MISSING',
    'assessment-6': 'PUBLISHED',
    'assessment-7': 'READY_TO_PUBLISH',
    'assessment-9': 'AWAITING_GRADES',
  });
  const drafts = await queue('?state=DRAFT&sectionId=ninth-a');
  expect([drafts.totals, drafts.items.length]).toEqual([totals, 1]);
});

test.each([
  ['a text', pdf('x').slice(1), 400, 'الملف المختار ليس ملف PDF'],
  ['21 MB', pdf('x').padEnd(21 * 1024 * 1024), 413, 'الملف أكبر من 20 م.ب'],
])('refuses %s in place of a PDF', async (_, file, status, message) => {
  const { send } = await archive();
  expect(await send('archivist', 'assessment-9', file)).toEqual({ status, body: { message } });
});

test('an answer key reaches the section once every mark is there, and nobody after its withdrawal', async () => {
  const { call, send, open } = await archive();
  // More than the server takes of any other body.
  const file = pdf('solution').padEnd(2 * 1024 * 1024);
  // Phones encode a file's name.
  const { body: paper } = await send('archivist', 'assessment-1', file, encodeURIComponent('الحل.pdf'));
  expect(paper.file.originalName).toBe('الحل.pdf');
  const publish = () => call('archivist', 'POST', `/assessment-papers/${paper.id}/publish`);
  expect((await publish()).status).toBe(409);
  expect(await open('student', paper.id)).toBe(404);

  const grades = ['student-1', 'student-3', 'student-4'].map((studentId) => ({ studentId, score: 18 }));
  await call('admin', 'POST', '/assessments/assessment-1/grades/bulk', { grades });
  expect((await publish()).status).toBe(200);
  const listed = async (): Promise<PaperQueueItem[]> =>
    (await call('student', 'GET', '/assessment-papers/student/student-1')).body.filter(
      ({ paperId }: { paperId: string }) => paperId === paper.id,
    );
  expect(await listed()).toHaveLength(1);
  for (const name of ['student', 'guardian']) expect((await open(name, paper.id)) === file).toBe(true);

  await call('archivist', 'POST', `/assessment-papers/${paper.id}/unpublish`);
  expect(await listed()).toEqual([]);
  expect(await open('student', paper.id)).toBe(404);
  expect((await open('archivist', paper.id)) === file).toBe(true);
});

test('a replaced file stays published; another section never gets it', async () => {
  const { call, send, open } = await archive();
  const { body: paper } = await send('archivist', 'assessment-6', pdf('corrected'));
  expect(paper).toMatchObject({ id: 'paper-1', publishedAt: expect.any(String) });
  expect(paper.updatedAt > paper.publishedAt).toBe(true);
  expect(await open('student', 'paper-1')).toBe(pdf('corrected'));
  await call('archivist', 'POST', '/assessment-papers/paper-2/publish');
  expect(await open('student', 'paper-2')).toBe(403);
});

test.each(['secretary', 'teacher', 'guardian', 'student'])(
  '%s neither sees the queue nor writes to it',
  async (name) => {
    const { call, send } = await archive();
    expect((await call(name, 'GET', '/assessment-papers')).status).toBe(403);
    expect((await call(name, 'POST', '/assessment-papers/paper-2/publish')).status).toBe(403);
    expect((await send(name, 'assessment-9', pdf('x'))).status).toBe(403);
  },
);
