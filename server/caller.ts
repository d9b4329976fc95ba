import type { FastifyRequest } from 'fastify';
import { type Role, ROLES, STAFF_ROLES } from '../core/session/records';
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

/** The signed-in user of a request. Routes reach records only through the caller's institute. */
export type Caller = { account: AccountRecord; institute: Institute; session: Session };

export const office: Role[] = ['ADMIN', 'SECRETARY'];
export const staff: Role[] = STAFF_ROLES;
/** Any signed-in person, staff first. */
export const everyone = [...new Set([...staff, ...ROLES])];

export function requireRole({ caller }: FastifyRequest, roles: Role[]): Caller {
  if (!caller) throw new Refusal(401, 'انتهت الجلسة. يرجى تسجيل الدخول من جديد.');
  if (!roles.includes(caller.account.role)) throw forbidden();
  return caller;
}

/** Permissions that every administrator has, and secretaries only if granted. */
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

/** The caller of a session. Reads the account each time, so that a deactivation takes effect at once. */
export function callerOf({ institutes }: ServerState, session: Session | undefined): Caller | null {
  const institute = institutes.byId(session?.instituteId);
  const account = institute?.accounts.find(session?.userId);
  return session && institute && account?.isActive ? { account, institute, session } : null;
}
