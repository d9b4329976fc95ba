import { API_BASE_PATH, type ServerOptions } from '../app';
import { testServer } from '../testing/people';
import { smallPdf } from './smallPdf';

/** A PDF of one line, as a Latin-1 string: the tests handle files as strings with a character for each byte. */
export const pdf = (line: string) => smallPdf(line).toString('latin1');

/** Sample people who upload files like a browser and download them unchanged. */
export async function archive(options?: ServerOptions) {
  const { app, signIn } = await testServer(options);
  const people = new Map<string, ReturnType<typeof signIn>>();
  const as = (name: string) => {
    const person = people.get(name) ?? signIn(`${name}@alnoor.test`);
    people.set(name, person);
    return person;
  };
  const headersOf = async (name: string) => ({ authorization: `Bearer ${(await as(name)).tokens.accessToken}` });
  return {
    call: async (name: string, ...asked: Parameters<Awaited<ReturnType<typeof signIn>>['call']>) =>
      (await as(name)).call(...asked),
    send: async (
      name: string,
      path: string,
      content: string,
      fields: Record<string, string> = {},
      file = 'file.pdf',
    ) => {
      const form = new FormData();
      form.append('file', new Blob([new Uint8Array(Buffer.from(content, 'latin1'))]), file);
      for (const [field, value] of Object.entries(fields)) form.append(field, value);
      const request = new Request('http://server', { method: 'POST', body: form });
      const reply = await app.inject({
        method: 'POST',
        url: API_BASE_PATH + path,
        headers: { ...(await headersOf(name)), 'content-type': request.headers.get('content-type')! },
        payload: Buffer.from(await request.arrayBuffer()),
      });
      return { status: reply.statusCode, body: reply.json() };
    },
    /** The file, or the status code of the error. */
    open: async (name: string, path: string) => {
      const reply = await app.inject({ url: API_BASE_PATH + path, headers: await headersOf(name) });
      return reply.statusCode === 200 ? reply.rawPayload.toString('latin1') : reply.statusCode;
    },
  };
}
