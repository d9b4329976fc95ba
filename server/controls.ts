/*
 * Lets tests steer a running server through routes under `/__control`: they reset its state, set
 * its clock, plan faults and read what was requested. `/fault` only stores a fault; the
 * `preHandler` hook logs each API request, finds the faults due for it and carries them out before
 * the route's own handler. Hooks and routes share the lists inside `addControls`, and `/reset`
 * empties both.
 */
import { EventEmitter, once } from 'node:events';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { z } from 'zod';
import { readFinger } from './gate/reading';
import { saveWhatEnded } from './institute';
import { parse } from './parse';
import { notFound } from './refusal';
import type { ServerState } from './state';

type LoggedRequest = {
  method: string;
  path: string;
  query: unknown;
  body: unknown;
  userId: string | null;
  /** Null until there is an answer, and for dropped requests. */
  status: number | null;
};

/**
 * The method is put in capitals because it is compared with `request.method`. A fault with neither
 * `status` nor `drop` lets the request go on, at most later.
 */
const faultBody = z.object({
  method: z.string().toUpperCase(),
  path: z.string(),
  nth: z.number().int().min(1).default(1),
  times: z.number().int().min(1).default(1),
  status: z.number().int().optional(),
  message: z.union([z.string(), z.array(z.string())]).optional(),
  headers: z.record(z.string(), z.string()).default({}),
  delayMs: z.number().min(0).default(0),
  /** Delays the request until the step "release". */
  held: z.boolean().default(false),
  drop: z.boolean().default(false),
  /** Handles the request, but drops the connection before the answer. */
  loseAnswer: z.boolean().default(false),
});
/**
 * `seen` counts the matching requests so far, including those before `nth`.
 */
type Fault = z.output<typeof faultBody> & { seen: number };

const readingBody = z.object({
  institute: z.string().default('alnoor'),
  deviceId: z.string(),
  pin: z.string(),
  at: z.coerce.date().optional(),
  /** By default the device's direction decides. */
  type: z.enum(['CHECK_IN', 'CHECK_OUT']).optional(),
});

/** Controls for tests. They need no sign-in, so they are off by default. */
export function addControls(
  app: FastifyInstance,
  { apiBasePath, renewState }: { apiBasePath: string; renewState: (now?: Date) => ServerState },
): void {
  let faults: Fault[] = [];
  let requests: LoggedRequest[] = [];
  // Holds requests weakly, so nothing has to be removed once a request is over.
  const unheard = new WeakSet<FastifyRequest>();
  const steps = new EventEmitter();

  // At this stage the body has been parsed, so it can be logged.
  app.addHook('preHandler', async (request, reply) => {
    if (!request.url.startsWith(apiBasePath)) return;
    // With the base path `/api`, the URL `/api/auth/me?x=1` becomes `/auth/me`, the form in which
    // faults name their path.
    const path = decodeURI(request.url.slice(apiBasePath.length).split('?')[0]!);
    const entry = logged(request, path);
    requests.push(entry);
    // A connection destroyed before the answer is out never gets here, so its status stays null.
    reply.raw.once('finish', () => (entry.status = reply.statusCode));
    // `isDue` must come last, because calling it counts the request; before the other checks it
    // would count requests for other paths too.
    const hit = faults.filter((fault) => fault.method === request.method && fault.path === path && isDue(fault));
    // Waits for the next "release"; one sent before this point has no effect.
    if (hit.some(({ held }) => held)) await once(steps, 'release');
    // One after the other, so the delays of several faults add up.
    for (const fault of hit) await carryOut(fault, request, reply);
    if (hit.some(({ loseAnswer }) => loseAnswer)) unheard.add(request);
  });
  app.addHook('onSend', async (request) => {
    // The route's handler has finished by now, so its changes remain although the client never
    // learns of them.
    if (unheard.has(request)) request.raw.socket.destroy();
  });

  app.register(
    async (control) => {
      control.post('/reset', async (request, reply) => {
        const { now } = parse(z.object({ now: z.coerce.date().nullish() }), request.body);
        // Copies the new state into the same object, so code that holds `app.state` sees it too.
        Object.assign(app.state, renewState(now ?? undefined));
        faults = [];
        requests = [];
        return reply.code(204).send();
      });

      control.post('/clock', async (request, reply) => {
        // `now` has to be given: null lets the clock run again, while a body without it is
        // refused.
        app.state.clock.fix(parse(z.object({ now: z.coerce.date().nullable() }), request.body).now);
        return reply.code(204).send();
      });

      control.post('/fault', async (request, reply) => {
        faults.push({ ...parse(faultBody, request.body), seen: 0 });
        return reply.code(204).send();
      });

      control.post('/release', async (_request, reply) => {
        // One event wakes all requests that are waiting, whichever fault held them.
        steps.emit('release');
        return reply.code(204).send();
      });

      control.post('/reading', async (request, reply) => {
        // Without `at` the reading happens at the server's time, which a test may have fixed, not
        // at the machine's.
        const { institute: code, at = app.state.clock.now(), ...reading } = parse(readingBody, request.body);
        const institute = app.state.institutes.byCode(code);
        if (!institute) throw notFound('المعهد غير موجود');
        saveWhatEnded(institute);
        readFinger(institute, { ...reading, at: at.toISOString() });
        return reply.code(204).send();
      });

      control.post('/tokens', async (request, reply) => {
        const { accessSeconds } = parse(z.object({ accessSeconds: z.number().int().min(1) }), request.body);
        app.state.sessions.accessSeconds = accessSeconds;
        return reply.code(204).send();
      });

      control.post('/revoke', async (request, reply) => {
        app.state.sessions.endAllOf(parse(z.object({ userId: z.string() }), request.body).userId);
        return reply.code(204).send();
      });

      control.get('/requests', async () => requests);
      control.get('/outbox', async () => app.state.outbox);
    },
    { prefix: '/__control' },
  );
}

function isDue(fault: Fault): boolean {
  // With `nth` 2 and `times` 2, the counts 2 and 3 are due, but 1 and 4 are not. Call this once
  // per matching request.
  fault.seen += 1;
  return fault.seen >= fault.nth && fault.seen < fault.nth + fault.times;
}

async function carryOut(fault: Fault, request: FastifyRequest, reply: FastifyReply): Promise<void> {
  if (fault.delayMs) await wait(fault.delayMs);
  if (fault.drop) {
    // Tells Fastify that the reply is taken care of, so that it doesn't try to answer on the
    // destroyed connection. `drop` takes precedence over `status`.
    reply.hijack();
    request.raw.socket.destroy();
  } else if (fault.status) {
    // An answer sent from the hook keeps the route's handler from running.
    await reply.code(fault.status).headers(fault.headers).send({ message: fault.message });
  }
}

function logged(request: FastifyRequest, path: string): LoggedRequest {
  // Decides by the field's name: `refreshToken` is hidden for containing "token". `code` is hidden
  // only under `/auth/`, since elsewhere it can be ordinary data.
  const isSecret = (field: string) =>
    /password|token|otp/i.test(field) || (field === 'code' && path.startsWith('/auth/'));
  // A request without a body is logged with an empty one.
  const fields = Object.entries((request.body as Record<string, unknown> | undefined) ?? {});
  return {
    method: request.method,
    path,
    query: request.query,
    body: Object.fromEntries(fields.map(([name, value]) => [name, isSecret(name) ? '•••' : value])),
    userId: request.caller?.account.id ?? null,
    status: null,
  };
}
