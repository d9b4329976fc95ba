import type { SavedAccount } from '../../core/session/records';
import { roleLabels, strings } from '../../core/text/strings';

/** Tells accounts of the same name apart by their role and institute. */
export const accountSubtitle = ({ role, tenantCode }: SavedAccount) =>
  `${roleLabels[role]} · ${strings.accounts.tenant} ${tenantCode}`;
