import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Api } from './api';

type Run = { at: number; answer: Promise<unknown>; reply: FastifyReply };

const REPEATED_WITHIN_MS = 1000;

/** By server state, so that a reset server remembers no answers. */
const runs = new WeakMap<object, Map<string, Run>>();

/**
 * Browsers resend a request by themselves if the connection breaks before the answer. This makes requests idempotent:
 * the same content from the same person within a second gets the first answer.
 */
export async function answerOnce(
  { request, reply }: { request: FastifyRequest; reply: FastifyReply },
  content: unknown,
  answer: () => unknown,
): Promise<unknown> {
  const { institutes } = request.server.state;
  const recent = runs.get(institutes) ?? new Map<string, Run>();
  runs.set(institutes, recent);
  // Real time, because tests stop the server's clock.
  const now = Date.now();
  for (const [key, { at }] of recent) if (now - at > REPEATED_WITHIN_MS) recent.delete(key);

  const key = JSON.stringify([request.caller?.account.id, request.url, content]);
  const run = recent.get(key) ?? { at: now, reply, answer: (async () => answer())() };
  recent.set(key, run);
  const result = await run.answer;
  reply.code(run.reply.statusCode);
  return result;
}

/** Makes all POST requests of these routes idempotent. */
export const idempotentPosts = (addRoutes: (api: Api) => void) => (api: Api) => {
  const post: Api['post'] = (path, rules, answer) =>
    api.post(path, rules, (caller, asked) => answerOnce(asked, asked.request.body, () => answer(caller, asked)));
  addRoutes({ ...api, post });
};
