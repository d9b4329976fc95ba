import type { FastifyRequest } from 'fastify';
import type { Role } from '../core/session/records';
import type { Permission } from '../features/accounts/records';
import type { AccountRecord, Institute } from './data/records';
import { forbidden, Refusal } from './refusal';
import type { Session } from './sessions';
import type { ServerState } from './state';

declare module 'fastify' {
  interface FastifyRequest {
    caller: Caller | null;
  }
}

/** A route to one record. */
export type ById = { Params: { id: string } };

/** Who asks. Records are reached through the caller's institute only, so a route without a caller has none. */
export type Caller = { account: AccountRecord; institute: Institute; session: Session };

/** Any signed-in person. */
export function requireSignIn(request: FastifyRequest): Caller {
  if (!request.caller) throw new Refusal(401, 'انتهت الجلسة. يرجى تسجيل الدخول من جديد.');
  return request.caller;
}

export function requireRole(request: FastifyRequest, ...roles: Role[]): Caller {
  const caller = requireSignIn(request);
  if (!roles.includes(caller.account.role)) throw forbidden();
  return caller;
}

/** Whoever works at the institute. */
export const requireStaff = (request: FastifyRequest) =>
  requireRole(request, 'ADMIN', 'SECRETARY', 'ACCOUNTANT', 'TEACHER', 'ARCHIVIST');

/** Every permission that exists. A secretary has the ones given to her, an administrator all. */
export const everyPermission: Permission[] = ['user', 'student'].flatMap((resource) => [
  { resource, action: 'create' },
  { resource, action: 'delete' },
]);

export const permissionsOf = ({ role, permissions }: AccountRecord) =>
  role === 'ADMIN' ? everyPermission : permissions;

export function requirePermission({ account }: Caller, resource: string, action: string): void {
  const isGiven = permissionsOf(account).some((given) => given.resource === resource && given.action === action);
  if (!isGiven) throw forbidden();
}

/** Runs before every route. */
export async function identifyCaller(request: FastifyRequest): Promise<void> {
  const { state } = request.server;
  const token = request.headers.authorization?.replace(/^Bearer /, '');
  request.caller = token ? callerOf(state, await state.sessions.ofAccessToken(token)) : null;
}

/** Whose session it is. The account is looked at each time: one turned off is out at once. */
export function callerOf({ institutes }: ServerState, session: Session | undefined): Caller | null {
  const institute = institutes.find(({ profile }) => profile.id === session?.instituteId);
  const account = institute?.accounts.find(session?.userId);
  return session && institute && account?.isActive ? { account, institute, session } : null;
}
