import type { Caller } from './caller';

type States = { before?: unknown; after?: unknown; details?: unknown };

/** Adds an entry to the audit log. `states` must not contain passwords, codes or tokens. */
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
