import { globalAgent } from 'node:http';
import axios from 'axios';
import type { FastifyInstance } from 'fastify';
import { buildServer } from '../app';
import type { Outbox } from '../outbox';
import { port } from './address';

type Fault = {
  method: string;
  path: string;
  nth?: number;
  times?: number;
  status?: number;
  message?: string | string[];
  headers?: Record<string, string>;
  delayMs?: number;
  drop?: boolean;
  loseAnswer?: boolean;
};

type LoggedRequest = { method: string; path: string; body: unknown; userId: string | null; status: number | null };

const controls = `http://127.0.0.1:${port}/__control`;
const take = (step: string, body: object) => axios.post(`${controls}/${step}`, body);

/** Serves the sample institutes to the app under test while its file runs, fresh for each test. */
export function serveInstitutes() {
  let app: FastifyInstance | undefined;

  beforeAll(async () => {
    app = await buildServer({ controls: true });
    await app.listen({ port, host: '127.0.0.1' });
  });
  beforeEach(() => take('reset', {}));
  afterAll(async () => {
    await app?.close();
    // The next file of this process would send to the closed server otherwise.
    globalAgent.destroy();
  });

  return {
    /** Delays, replaces or drops the answer to the next matching request. */
    fault: (fault: Fault) => take('fault', fault),
    /** Delays the next matching request until the returned function is called. */
    hold: async (fault: Fault) => {
      await take('fault', { ...fault, held: true });
      return () => take('release', {});
    },
    /** Ends a user's sessions on every device. */
    revoke: (userId: string) => take('revoke', { userId }),
    /** Expires the access tokens issued so far. */
    expireTokens: (hoursFromNow = 1) =>
      take('clock', { now: new Date(Date.now() + hoursFromNow * 3_600_000).toISOString() }),
    /** The last one-time code that a phone or mailbox would have received. */
    codeSentTo: async (recipient: string) => {
      const { data } = await axios.get<Outbox>(`${controls}/outbox`);
      const message = data.findLast((sent) => sent.kind !== 'push' && sent.to === recipient);
      return message && 'code' in message ? message.code : '';
    },
    /** The people whose push messages have gone out, in order. */
    pushedTo: async () =>
      (await axios.get<Outbox>(`${controls}/outbox`)).data.flatMap((sent) =>
        sent.kind === 'push' ? sent.data.accountUserId : [],
      ),
    /** All requests so far, in order. */
    requests: async () => (await axios.get<LoggedRequest[]>(`${controls}/requests`)).data,
  };
}
