/*
 * Assembles the Fastify server: its state, its error answers and, under the API's base path, a
 * scope with the plugins, the hook that identifies callers and the routes of the features. What is
 * registered inside that scope applies to its paths alone, while the state, the compression and
 * the error handler sit on the root and are shared. A request passes the hook first, then the
 * handler built by `apiOf`, and whatever is thrown ends in `answerError`.
 */
import path from 'node:path';
import compress from '@fastify/compress';
import cors from '@fastify/cors';
import multipart from '@fastify/multipart';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyError, type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { apiOf } from './api';
import { identifyCaller } from './caller';
import { addControls } from './controls';
import { features } from './features';
import { uploadLimits } from './papers/uploads';
import { Refusal } from './refusal';
import { freshState } from './state';

export type ServerOptions = {
  /** Adds the controls for tests under "/__control". */
  controls?: boolean;
  /** The password of every sample account. */
  samplePassword?: string;
  /** Fixes the clock; without it the clock runs. */
  now?: Date;
};

export const API_BASE_PATH = '/api/v1';

/**
 * An empty environment variable counts as unset here because of `||`. It is read at each call, not
 * once when the module loads.
 */
export const samplePassword = () => process.env.SAMPLE_PASSWORD || 'sample-pass';

/** A server with fresh sample data. It listens nowhere yet: `listen` or `inject` as needed. */
export async function buildServer(options: ServerOptions = {}): Promise<FastifyInstance> {
  const password = options.samplePassword ?? samplePassword();
  // A function rather than a value, so that the test controls can later make a fresh state with
  // the same features and password but another time.
  const stateAt = (now?: Date) => freshState({ features, password, now });
  // Closing the server also ends connections that are kept alive, instead of waiting for clients
  // to drop them.
  const app = fastify({ forceCloseConnections: true });
  app.decorate('state', stateAt(options.now));
  app.decorateRequest('caller', null);
  app.setErrorHandler<FastifyError | Refusal>(answerError);
  await app.register(compress);
  if (options.controls) addControls(app, { apiBasePath: API_BASE_PATH, renewState: stateAt });

  await app.register(
    async (scope) => {
      // Browsers send a preflight request because of the authorization header, and may reuse its
      // answer for 600 seconds. Scripts on other origins can read Retry-After only because it is
      // exposed here.
      await scope.register(cors, {
        origin: '*',
        methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
        allowedHeaders: ['authorization', 'content-type', 'ngrok-skip-browser-warning'],
        exposedHeaders: ['Retry-After'],
        maxAge: 600,
      });
      await scope.register(fastifyStatic, {
        root: path.join(__dirname, 'logos'),
        prefix: '/public/logos/',
        decorateReply: false,
      });
      acceptEmptyBodies(scope);
      await scope.register(multipart, { limits: uploadLimits });
      // This hook runs before the body is read, so the caller is known by the time a route's
      // handler looks at `request.caller`.
      scope.addHook('onRequest', identifyCaller);
      scope.setNotFoundHandler((_request, reply) => reply.code(404).send({ message: 'المسار غير موجود' }));
      const api = apiOf(scope);
      for (const { routes = [] } of features) routes.forEach((addRoutes) => addRoutes(api));
    },
    { prefix: API_BASE_PATH },
  );
  return app;
}

/**
 * A refusal brings its own status, headers and text. Errors below 500, such as the 400 for
 * malformed JSON, keep their status but get a general message. The rest are logged and answered
 * with a plain 500, without their details.
 */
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

/** Accepts an empty body with a content type: JSON, or that of a form, which clients other than browsers send. */
function acceptEmptyBodies(scope: FastifyInstance): void {
  // The two arguments make the parser reject JSON with "__proto__" or "constructor" keys that
  // could tamper with prototypes. The built-in parser must be removed first, since Fastify refuses
  // a second one for the same type. An empty body becomes undefined; any other, even one labelled
  // as a form, is parsed as JSON.
  const parseJson = scope.getDefaultJsonParser('error', 'error');
  scope.removeContentTypeParser('application/json');
  scope.addContentTypeParser(
    ['application/json', 'application/x-www-form-urlencoded'],
    { parseAs: 'string' },
    (request, body, done) => (body === '' ? done(null, undefined) : parseJson(request, String(body), done)),
  );
}
