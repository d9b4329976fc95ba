import { Clock } from './clock';
import { Codes } from './codes';
import type { Outbox } from './outbox';
import { Institutes } from './schools';
import { Sessions } from './sessions';
import { Tries } from './tries';

declare module 'fastify' {
  interface FastifyInstance {
    state: ServerState;
  }
}

/** Everything that the server knows. It lives in memory and begins anew with each start. */
export type ServerState = ReturnType<typeof freshState>;

export function freshState(options: { password: string; now?: Date }) {
  const clock = new Clock(options.now);
  const sessions = new Sessions(clock);
  const outbox: Outbox = [];
  return {
    clock,
    sessions,
    outbox,
    codes: new Codes(clock),
    signInTries: new Tries(clock, 10),
    codeRequests: new Tries(clock, 5),
    institutes: new Institutes({ clock, sessions, outbox }, options.password),
  };
}
