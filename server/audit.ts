import type { Caller } from './caller';

type States = { before?: unknown; after?: unknown; details?: unknown };

/** Notes a write in the name of who made it. `states` never hold a password, a code or a token. */
export function audit({ account, institute }: Caller, module: string, action: string, states: States = {}): void {
  institute.auditLog.add({
    userId: account.id,
    module,
    action,
    createdAt: institute.clock.now().toISOString(),
    beforeState: states.before,
    afterState: states.after,
    metadata: states.details,
  });
}
