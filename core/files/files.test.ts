/*
 * Runs the download, share, print and pick functions against an HTTP server on this machine, with
 * mocks for the phone's dialogs. A test that downloads sets `answer`, calls a function, then looks
 * at the requests that came, the file in the cache or what the mocks were given. The server, the
 * session store and the mocks are shared, so `beforeEach` resets the store and two of the mocks;
 * `chooser` and the cached files stay as the last test left them.
 */
import { createServer, type RequestListener } from 'node:http';

import { File, Paths } from 'expo-file-system';

import { port } from '../../server/testing/address';
import type { SignedInUser } from '../session/records';
import { useAuthStore } from '../session/store';
import { ACCESS_TOKEN_KEY } from '../session/tokens';
import { phone } from '../storage/testing';
import { CannotReadFile, CannotShareFile, downloadAndShare, pickPdf, printPdf, queryString, sharePdf } from '.';
import { chooser, otherApps, printer } from './testing';

let answer: RequestListener;
/**
 * The arrow looks `answer` up at each request, so a test can set it after the server has started.
 */
const server = createServer((request, response) => answer(request, response));
// `void`, because Jest refuses a hook that both takes `done` and returns something.
beforeAll((done) => void server.listen(port, '127.0.0.1', done));
afterAll((done) => void server.close(done));

beforeEach(() => {
  phone.values.clear();
  useAuthStore.setState({ user: null });
  Object.assign(otherApps, { exist: true, offered: [] });
  Object.assign(printer, { printed: [], isDismissed: false });
});

const report = { path: '/reports/pdf', name: 'report.pdf', title: 'التقرير' };
const saved = (name = 'report.pdf', folder = 'reports') => new File(Paths.cache, folder, name);

it('shares what the server sends to the person signed in, in place of the former file of that name', async () => {
  await phone.values.set(ACCESS_TOKEN_KEY, 'token');
  const asked: (string | undefined)[][] = [];
  answer = (request, response) => {
    asked.push([request.url, request.headers.authorization]);
    // The number in the body tells which of the two answers ended up on the disk.
    response.end(`file ${asked.length}`);
  };
  await sharePdf(report);
  await sharePdf(report);

  expect(asked[1]).toEqual(['/api/v1/reports/pdf', 'Bearer token']);
  expect(saved().textSync()).toBe('file 2');
  expect(otherApps.offered[1]).toMatchObject({
    uri: saved().uri,
    mimeType: 'application/pdf',
    dialogTitle: 'التقرير',
  });
});

it.each<[string, RequestListener]>([
  ['a refusal', (_, response) => response.writeHead(401).end('{"message":"no"}')],
  [
    'a line that breaks halfway',
    (_, response) => {
      // Promises 1000 bytes but sends 4, so the closed connection counts as a failure after part
      // of the file has come.
      response.writeHead(200, { 'Content-Length': 1000 }).write('half');
      setTimeout(() => response.destroy(), 20);
    },
  ],
])('leaves no file after %s, and shares and prints nothing', async (_, refuse) => {
  answer = refuse;
  await expect(sharePdf(report)).rejects.toThrow();
  await expect(printPdf(report)).rejects.toThrow();
  expect(saved().exists).toBe(false);
  expect([...otherApps.offered, ...printer.printed]).toEqual([]);
});

it('fetches a file once when it is asked for twice, and never mixes two files of one name', async () => {
  const asked: string[] = [];
  answer = (request, response) => {
    asked.push(request.url!);
    setTimeout(() => response.end(request.url), 20);
  };
  const [first, second] = [report, { ...report, path: '/other/pdf' }];
  const shown: string[] = [];
  const read = () => void shown.push(saved().textSync());
  // The second call has the same action, person and path, so it gets the first one's promise. The
  // third differs in its path but writes to the same file, so it starts only when the first has
  // ended, and `read` sees each content before it is replaced.
  await Promise.all([sharePdf(first).then(read), sharePdf(first), sharePdf(second).then(read)]);
  expect(asked).toEqual(['/api/v1/reports/pdf', '/api/v1/other/pdf']);
  expect(shown).toEqual(asked);
  expect(otherApps.offered).toHaveLength(2);
});

it.each([200, 500])('hides a file, and its failure, from whoever has taken over meanwhile: %i', async (status) => {
  const show = (id: string) => useAuthStore.setState({ user: { id } as SignedInUser });
  show('teacher');
  answer = (_, response) => {
    // The person changes after both calls have noted who asked, but before the answer. The share
    // then drops its file or its failure, and the print, which waited for the same path, ends
    // without a request. Both promises resolve, even with status 500.
    show('admin');
    response.writeHead(status).end('file');
  };
  await Promise.all([sharePdf(report), printPdf(report)]);
  expect([...otherApps.offered, ...printer.printed]).toEqual([]);
});

it('keeps a name that the server gave inside its folder', async () => {
  answer = (_, response) => response.end('sheet');
  await downloadAndShare({ ...report, name: '../2026/17\n.xlsx', type: 'xlsx', folder: 'papers' });
  // Both slashes and the line break became "-". The dots stay, but without a slash after them they
  // no longer lead to the parent folder.
  expect(saved('..-2026-17-.xlsx', 'papers').textSync()).toBe('sheet');
});

it('tells a phone without an app for the file from other failures, and a closed print dialog from one', async () => {
  answer = (_, response) => response.end('file');
  otherApps.exist = false;
  await expect(sharePdf(report)).rejects.toThrow(CannotShareFile);
  printer.isDismissed = true;
  // There is nothing to compare: a rejection would fail the test.
  await printPdf(report);
});

it('takes a copy of a chosen file, and says so when it is gone', async () => {
  chooser.chosen = undefined;
  expect(await pickPdf()).toBeUndefined();
  const file = new File(Paths.document, 'chosen');
  file.create();
  file.write('12345');
  chooser.chosen = { uri: file.uri, name: '' };
  // The empty name is replaced by the default one, and the size of 5 is that of the copy, whose
  // name ends in ".pdf" although the original's doesn't.
  const picked = await pickPdf();
  const part = { uri: expect.stringMatching(/\.pdf$/), name: 'ورقة.pdf', type: 'application/pdf' };
  expect(picked).toEqual({ name: 'ورقة.pdf', size: 5, part });
  expect(new File((picked!.part as { uri: string }).uri).textSync()).toBe('12345');
  file.delete();
  // `chooser` still points to the deleted file, so copying it fails.
  await expect(pickPdf()).rejects.toThrow(CannotReadFile);
});

it('writes the set values of a query alone', () => {
  expect(queryString({ sectionId: 'a b', fromDate: '', gradeId: null, toDate: '2026-01-31' })).toBe(
    '?sectionId=a%20b&toDate=2026-01-31',
  );
  expect(queryString({ sectionId: undefined })).toBe('');
});
