import path from 'node:path';
import cors from '@fastify/cors';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyError, type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import type { AppRelease } from '../features/accounts/records';
import { identifyCaller } from './caller';
import { addControls } from './controls';
import { Refusal } from './refusal';
import { routes } from './routes';
import { freshState } from './state';

export type ServerOptions = {
  /** Takes the steps under "/__control" that tests need. */
  controls?: boolean;
  /** Of every sample account. */
  samplePassword?: string;
  /** Fixes the clock; without it the clock runs. */
  now?: Date;
  release?: Partial<AppRelease>;
};

export const API_BASE_PATH = '/api/v1';

export const samplePassword = () => process.env.SAMPLE_PASSWORD || 'sample-pass';

/** A server with fresh sample data. It listens nowhere yet: `listen` or `inject` as needed. */
export async function buildServer(options: ServerOptions = {}): Promise<FastifyInstance> {
  const password = options.samplePassword ?? samplePassword();
  const app = fastify({ forceCloseConnections: true });
  app.decorate('state', freshState({ password, now: options.now }));
  app.decorate('release', { latestVersion: null, minSupportedVersion: null, downloadUrl: null, ...options.release });
  app.decorateRequest('caller', null);
  app.setErrorHandler<FastifyError | Refusal>(answerError);
  if (options.controls) {
    addControls(app, { apiBasePath: API_BASE_PATH, renewState: (now) => freshState({ password, now }) });
  }

  await app.register(
    async (api) => {
      await api.register(cors, {
        origin: '*',
        methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
        allowedHeaders: ['authorization', 'content-type', 'ngrok-skip-browser-warning'],
        exposedHeaders: ['Retry-After'],
        maxAge: 600,
      });
      await api.register(fastifyStatic, {
        root: path.join(__dirname, 'data/logos'),
        prefix: '/public/logos/',
        decorateReply: false,
      });
      acceptEmptyBodies(api);
      api.addHook('onRequest', identifyCaller);
      api.setNotFoundHandler((_request, reply) => reply.code(404).send({ message: 'المسار غير موجود' }));
      for (const addRoutes of routes) addRoutes(api);
    },
    { prefix: API_BASE_PATH },
  );
  return app;
}

function answerError(error: FastifyError | Refusal, _request: FastifyRequest, reply: FastifyReply): void {
  if (error instanceof Refusal) {
    reply.code(error.status).headers(error.headers).send({ message: error.text });
  } else if (error.statusCode && error.statusCode < 500) {
    reply.code(error.statusCode).send({ message: 'تعذّرت قراءة الطلب' });
  } else {
    console.error(error);
    reply.code(500).send({ message: 'حدث خطأ في الخادم' });
  }
}

/** A call without a body may still name a type: JSON, or a form when it doesn't come from a browser. */
function acceptEmptyBodies(api: FastifyInstance): void {
  const parseJson = api.getDefaultJsonParser('error', 'error');
  api.removeContentTypeParser('application/json');
  api.addContentTypeParser(
    ['application/json', 'application/x-www-form-urlencoded'],
    { parseAs: 'string' },
    (request, body, done) => (body === '' ? done(null, undefined) : parseJson(request, String(body), done)),
  );
}
