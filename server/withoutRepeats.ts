import type { FastifyReply } from 'fastify';
import type { Api } from './api';

type Run = { at: number; answer: Promise<unknown>; reply: FastifyReply };

const REPEATED_WITHIN_MS = 1000;

/**
 * A browser by itself sends a POST again when its connection is cut before the answer. Where money moves that must not
 * happen twice: the same request of the same person within a second gets the first one's answer.
 */
export const withoutRepeats = (addRoutes: (api: Api) => void) => (api: Api) => {
  // By what the server knows, so that one that begins anew has answered nothing.
  const runs = new WeakMap<object, Map<string, Run>>();

  const post: Api['post'] = (path, rules, answer) =>
    api.post(path, rules, async (caller, asked) => {
      const { request, reply } = asked;
      const recent = runs.get(api.state.institutes) ?? new Map<string, Run>();
      runs.set(api.state.institutes, recent);
      // The machine's time: the server's own may stand still.
      const now = Date.now();
      for (const [key, { at }] of recent) if (now - at > REPEATED_WITHIN_MS) recent.delete(key);

      const key = JSON.stringify([caller?.account.id, request.url, request.body]);
      const run = recent.get(key) ?? { at: now, reply, answer: (async () => answer(caller, asked))() };
      recent.set(key, run);
      const result = await run.answer;
      reply.code(run.reply.statusCode);
      return result;
    });

  addRoutes({ ...api, post });
};
