import type { FastifyRequest } from 'fastify';
import type { Role } from '../core/session/records';
import type { Permission } from '../features/accounts/records';
import type { AccountRecord } from './accounts/records';
import type { Institute } from './institute';
import { forbidden, Refusal } from './refusal';
import type { Session } from './sessions';
import type { ServerState } from './state';

declare module 'fastify' {
  interface FastifyRequest {
    caller: Caller | null;
  }
}

/** Who asks. Records are reached through the caller's institute only, so a route without a caller has none. */
export type Caller = { account: AccountRecord; institute: Institute; session: Session };

export const office: Role[] = ['ADMIN', 'SECRETARY'];
/** Whoever works at the institute. */
export const staff: Role[] = [...office, 'ACCOUNTANT', 'TEACHER', 'ARCHIVIST'];
/** Any signed-in person. */
export const everyone: Role[] = [...staff, 'GUARDIAN', 'STUDENT'];

export function requireRole({ caller }: FastifyRequest, roles: Role[]): Caller {
  if (!caller) throw new Refusal(401, 'انتهت الجلسة. يرجى تسجيل الدخول من جديد.');
  if (!roles.includes(caller.account.role)) throw forbidden();
  return caller;
}

/** What an administrator may do, and a secretary to whom it was given. */
const permissionNames = ['user/create', 'user/delete', 'student/create', 'student/delete'] as const;
export type PermissionName = (typeof permissionNames)[number];

export const everyPermission = permissionNames.map((name): Permission => {
  const [resource, action] = name.split('/');
  return { resource: resource!, action: action! };
});

export const permissionsOf = ({ role, permissions }: AccountRecord) =>
  role === 'ADMIN' ? everyPermission : permissions;

export function requirePermission({ account }: Caller, name: PermissionName): void {
  if (!permissionsOf(account).some(({ resource, action }) => `${resource}/${action}` === name)) throw forbidden();
}

/** Runs before every route. */
export async function identifyCaller(request: FastifyRequest): Promise<void> {
  const { state } = request.server;
  const token = request.headers.authorization?.replace(/^Bearer /, '');
  request.caller = token ? callerOf(state, await state.sessions.ofAccessToken(token)) : null;
}

/** Whose session it is. The account is looked at each time: one turned off is out at once. */
export function callerOf({ institutes }: ServerState, session: Session | undefined): Caller | null {
  const institute = institutes.byId(session?.instituteId);
  const account = institute?.accounts.find(session?.userId);
  return session && institute && account?.isActive ? { account, institute, session } : null;
}
