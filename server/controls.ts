import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { z } from 'zod';
import { readFinger } from './gate/reading';
import { passTime } from './institute';
import { parse } from './parse';
import { notFound } from './refusal';
import type { ServerState } from './state';

type LoggedRequest = {
  method: string;
  path: string;
  query: unknown;
  body: unknown;
  userId: string | null;
  /** Null until it is answered, and for good when it was dropped. */
  status: number | null;
};

const faultBody = z.object({
  method: z.string().toUpperCase(),
  path: z.string(),
  nth: z.number().int().min(1).default(1),
  times: z.number().int().min(1).default(1),
  status: z.number().int().optional(),
  message: z.union([z.string(), z.array(z.string())]).optional(),
  headers: z.record(z.string(), z.string()).default({}),
  delayMs: z.number().min(0).default(0),
  drop: z.boolean().default(false),
  /** Carries the request out and then cuts the line, so that nobody learns of it. */
  loseAnswer: z.boolean().default(false),
});
type Fault = z.output<typeof faultBody> & { seen: number };

const readingBody = z.object({
  institute: z.string().default('alnoor'),
  deviceId: z.string(),
  pin: z.string(),
  at: z.coerce.date().optional(),
  /** Without it the device says whether somebody came or went. */
  type: z.enum(['CHECK_IN', 'CHECK_OUT']).optional(),
});

/** Steps that put the server into a certain state. Whoever reaches it may take them, so they need their own switch. */
export function addControls(
  app: FastifyInstance,
  { apiBasePath, renewState }: { apiBasePath: string; renewState: (now?: Date) => ServerState },
): void {
  let faults: Fault[] = [];
  let requests: LoggedRequest[] = [];
  const unheard = new WeakSet<FastifyRequest>();

  app.addHook('preHandler', async (request, reply) => {
    if (!request.url.startsWith(apiBasePath)) return;
    const path = decodeURI(request.url.slice(apiBasePath.length).split('?')[0]!);
    const entry = logged(request, path);
    requests.push(entry);
    reply.raw.once('finish', () => (entry.status = reply.statusCode));
    const hit = faults.filter((fault) => fault.method === request.method && fault.path === path && isDue(fault));
    for (const fault of hit) await carryOut(fault, request, reply);
    if (hit.some(({ loseAnswer }) => loseAnswer)) unheard.add(request);
  });
  app.addHook('onSend', async (request) => {
    if (unheard.has(request)) request.raw.socket.destroy();
  });

  app.register(
    async (control) => {
      control.post('/reset', async (request, reply) => {
        const { now } = parse(z.object({ now: z.coerce.date().nullish() }), request.body);
        Object.assign(app.state, renewState(now ?? undefined));
        faults = [];
        requests = [];
        return reply.code(204).send();
      });

      control.post('/clock', async (request, reply) => {
        app.state.clock.fix(parse(z.object({ now: z.coerce.date().nullable() }), request.body).now);
        return reply.code(204).send();
      });

      control.post('/fault', async (request, reply) => {
        faults.push({ ...parse(faultBody, request.body), seen: 0 });
        return reply.code(204).send();
      });

      control.post('/reading', async (request, reply) => {
        const { institute: code, at = app.state.clock.now(), ...reading } = parse(readingBody, request.body);
        const institute = app.state.institutes.byCode(code);
        if (!institute) throw notFound('المعهد غير موجود');
        passTime(institute);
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
  fault.seen += 1;
  return fault.seen >= fault.nth && fault.seen < fault.nth + fault.times;
}

async function carryOut(fault: Fault, request: FastifyRequest, reply: FastifyReply): Promise<void> {
  if (fault.delayMs) await wait(fault.delayMs);
  if (fault.drop) {
    reply.hijack();
    request.raw.socket.destroy();
  } else if (fault.status) {
    await reply.code(fault.status).headers(fault.headers).send({ message: fault.message });
  }
}

function logged(request: FastifyRequest, path: string): LoggedRequest {
  const isSecret = (field: string) =>
    /password|token|otp/i.test(field) || (field === 'code' && path.startsWith('/auth/'));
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
