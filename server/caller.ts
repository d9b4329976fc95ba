import type { FastifyRequest } from 'fastify';
import type { Role } from '../core/session/records';
import type { AccountRecord, Institute } from './data/records';
import { forbidden, Refusal } from './refusal';
import type { Session } from './sessions';

declare module 'fastify' {
  interface FastifyRequest {
    caller: Caller | null;
  }
}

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

export function isPermitted({ role, permissions }: AccountRecord, resource: string, action: string): boolean {
  return role === 'ADMIN' || permissions.some((given) => given.resource === resource && given.action === action);
}

export function requirePermission({ account }: Caller, resource: string, action: string): void {
  if (!isPermitted(account, resource, action)) throw forbidden();
}

/** Runs before every route. The account is looked at each time: one turned off is out at once. */
export async function identifyCaller(request: FastifyRequest): Promise<void> {
  const { sessions, institutes } = request.server.state;
  const token = request.headers.authorization?.replace(/^Bearer /, '');
  const session = token ? await sessions.ofAccessToken(token) : undefined;
  const institute = institutes.find(({ profile }) => profile.id === session?.instituteId);
  const account = institute?.accounts.find(session?.userId);
  request.caller = session && institute && account?.isActive ? { account, institute, session } : null;
}
