/*
 * Builds what one server remembers and declares it as `app.state` for Fastify's types. Sessions,
 * codes, limiters and institutes share one clock, so they agree on the time. The institutes also
 * get the same sessions and outbox that the state exposes, not copies.
 */
import { Clock } from './clock';
import { Codes } from './codes';
import type { Feature } from './institute';
import type { Outbox } from './outbox';
import { Institutes } from './schools';
import { Sessions } from './sessions';
import { RateLimiter } from './rateLimiter';

declare module 'fastify' {
  interface FastifyInstance {
    state: ServerState;
  }
}

/** The server's state. It is kept in memory only, and starts with new sample data. */
export type ServerState = ReturnType<typeof freshState>;

/**
 * Each call creates separate objects, so several servers can run in one process.
 */
export function freshState(options: { features: Feature[]; password: string; now?: Date }) {
  const clock = new Clock(options.now);
  const sessions = new Sessions(clock);
  const outbox: Outbox = [];
  return {
    clock,
    sessions,
    outbox,
    codes: new Codes(clock),
    signInLimiter: new RateLimiter(clock, 10),
    codeRequestLimiter: new RateLimiter(clock, 5),
    institutes: new Institutes({ clock, sessions, outbox }, options.features, options.password),
  };
}
