import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Api } from './api';

type Run = { at: number; answer: Promise<unknown>; reply: FastifyReply };

const REPEATED_WITHIN_MS = 1000;

/** By what the server knows, so that one that begins anew has answered nothing. */
const runs = new WeakMap<object, Map<string, Run>>();

/**
 * A browser by itself sends a request again when its connection is cut before the answer. Where that must not happen twice,
 * the same content from the same person within a second gets the first one's answer.
 */
export async function answerOnce(
  { request, reply }: { request: FastifyRequest; reply: FastifyReply },
  content: unknown,
  answer: () => unknown,
): Promise<unknown> {
  const { institutes } = request.server.state;
  const recent = runs.get(institutes) ?? new Map<string, Run>();
  runs.set(institutes, recent);
  // The machine's time: the server's own may stand still.
  const now = Date.now();
  for (const [key, { at }] of recent) if (now - at > REPEATED_WITHIN_MS) recent.delete(key);

  const key = JSON.stringify([request.caller?.account.id, request.url, content]);
  const run = recent.get(key) ?? { at: now, reply, answer: (async () => answer())() };
  recent.set(key, run);
  const result = await run.answer;
  reply.code(run.reply.statusCode);
  return result;
}

/** Answers each POST of these routes once. */
export const withoutRepeats = (addRoutes: (api: Api) => void) => (api: Api) => {
  const post: Api['post'] = (path, rules, answer) =>
    api.post(path, rules, (caller, asked) => answerOnce(asked, asked.request.body, () => answer(caller, asked)));
  addRoutes({ ...api, post });
};
