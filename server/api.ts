/*
 * Lets route modules declare a path, its rules and an answer function, and turns each declaration
 * into a Fastify route. Before the answer runs, the handler checks in turn the role, a pending
 * temporary password and the permission, then validates the input; a failed check throws and
 * leaves the response to the app's error handler. The types derive the answer's arguments from the
 * same path and rules, so a route that needs a sign-in gets a caller that can't be null.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';
import type { z } from 'zod';
import type { Role } from '../core/session/records';
import { type Caller, type PermissionName, requirePermission, requireRole } from './caller';
import { saveWhatEnded } from './institute';
import { parse } from './parse';
import { forbidden } from './refusal';
import type { ServerState } from './state';

type Rules = {
  /** Who may call; "anyone" needs no sign-in. */
  for: Role[] | 'anyone';
  /**
   * Required in addition to a role listed in `for`, not instead of it.
   */
  permission?: PermissionName;
  /** Also allowed before a temporary password is changed. */
  beforeNewPassword?: true;
  body?: z.ZodType;
  query?: z.ZodType;
};

type CallerOf<R extends Rules> = R['for'] extends 'anyone' ? Caller | null : Caller;

/** The path's parameters by name, with the validated body and query. */
type Asked<Path extends string, R extends Rules> = ParamsOf<Path> & {
  body: Parsed<R['body']>;
  query: Parsed<R['query']>;
  request: FastifyRequest;
  reply: FastifyReply;
};
/**
 * Reads the parameter names out of the path. For "/users/:id/permanent" the first branch finds
 * "id" and goes on with "permanent", which has no parameter and adds nothing, leaving { id: string
 * }.
 */
type ParamsOf<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? { [Key in Name]: string } & ParamsOf<Rest>
  : Path extends `${string}:${infer Name}`
    ? { [Key in Name]: string }
    : unknown;
/**
 * The output type is the one after a schema's defaults and transforms, which is what `answer`
 * receives.
 */
type Parsed<Schema> = Schema extends z.ZodType ? z.output<Schema> : undefined;

/** Declares a route. `answer` returns the response's body, or undefined for a 204. */
type Declare = <Path extends string, const R extends Rules>(
  path: Path,
  rules: R,
  answer: (caller: CallerOf<R>, asked: Asked<Path, R>) => unknown,
) => void;

export type Api = { state: ServerState } & Record<'get' | 'post' | 'put' | 'patch' | 'delete', Declare>;

export function apiOf(app: FastifyInstance): Api {
  const declare =
    (method: HTTPMethods): Declare =>
    (url, rules, answer) =>
      app.route({
        method,
        url,
        handler: async (request, reply) => {
          const caller = rules.for === 'anyone' ? request.caller : requireRole(request, rules.for);
          if (rules.for !== 'anyone' && caller?.account.mustChangePassword && !rules.beforeNewPassword) {
            throw forbidden('اختر كلمة مرور جديدة أولاً');
          }
          if (caller && rules.permission) requirePermission(caller, rules.permission);
          if (caller) saveWhatEnded(caller.institute);
          // The input is parsed after the access checks, so a caller without the right gets 403
          // even if the body is invalid too. The path's parameters are spread first, so that one
          // named "body" or "query" couldn't replace the parsed value.
          const asked = {
            ...(request.params as object),
            body: rules.body && parse(rules.body, request.body),
            query: rules.query && parse(rules.query, request.query),
            request,
            reply,
          };
          // The cast is needed because the conditional types can't be resolved for a generic
          // route. They are checked where a route is declared.
          const body = await (answer as (caller: Caller | null, asked: object) => unknown)(caller, asked);
          // A status set by the answer, such as 201, stays in force when there is a body.
          if (body === undefined) return reply.code(204).send();
          // By itself, Fastify sends an empty body for null.
          return body === null ? reply.type('application/json').send('null') : body;
        },
      });
  return {
    state: app.state,
    get: declare('GET'),
    post: declare('POST'),
    put: declare('PUT'),
    patch: declare('PATCH'),
    delete: declare('DELETE'),
  };
}
