import type { Institute, TenantProfile } from '../core/institute/records';
import type { SavedAccount } from '../core/session/records';

type Situation = {
  /** False too while a further account is being added. */
  signedIn: boolean;
  /** Undefined until the server has answered. */
  profile: TenantProfile | undefined;
  account: SavedAccount | undefined;
  institute: Institute | null;
  browsingCode: boolean;
  brandCache: Record<string, string | null>;
};

/** The institute's own colour; null is the default palette. */
export function brandColorInForce({ signedIn, profile, account, institute, browsingCode, brandCache }: Situation) {
  if (!signedIn) return browsingCode ? null : (institute?.brandColor ?? null);
  if (profile) return profile.brandColor;
  // A remembered null says that the institute has no colour: nothing further is asked then.
  const remembered = account && brandCache[account.tenantId];
  if (remembered !== undefined) return remembered;
  return account && institute?.code === account.tenantCode ? institute.brandColor : null;
}
