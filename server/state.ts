import { Clock } from './clock';
import { Codes } from './codes';
import type { Institute } from './data/records';
import { sampleInstitutes } from './data/sample';
import type { Outbox } from './outbox';
import { Sessions } from './sessions';
import { Tries } from './tries';

declare module 'fastify' {
  interface FastifyInstance {
    state: ServerState;
  }
}

/** Everything that the server knows. It lives in memory and begins anew with each start. */
export type ServerState = {
  clock: Clock;
  sessions: Sessions;
  outbox: Outbox;
  codes: Codes;
  signInTries: Tries;
  codeRequests: Tries;
  institutes: Institute[];
};

export function freshState(options: { password: string; now?: Date }): ServerState {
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
    institutes: sampleInstitutes({ clock, sessions, outbox }, options.password),
  };
}
