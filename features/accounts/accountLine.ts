import type { SavedAccount } from '../../core/session/records';
import { roleLabels, strings } from '../../core/text/strings';

/** Tells apart accounts that carry the same name: by role and institute. */
export const accountLine = ({ role, tenantCode }: SavedAccount) =>
  `${roleLabels[role]} · ${strings.accounts.tenant} ${tenantCode}`;
