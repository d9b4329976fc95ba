import type { Institute, TenantProfile } from '../core/institute/records';
import type { SavedAccount } from '../core/session/records';

type Situation = {
  /** Also false while another account is being added. */
  signedIn: boolean;
  /** Undefined until it is loaded. */
  profile: TenantProfile | undefined;
  account: SavedAccount | undefined;
  institute: Institute | null;
  browsingCode: boolean;
  brandCache: Record<string, string | null>;
};

/** The brand colour to show; null means the default palette. */
export function brandColorInForce({ signedIn, profile, account, institute, browsingCode, brandCache }: Situation) {
  if (!signedIn) return browsingCode ? null : (institute?.brandColor ?? null);
  if (profile) return profile.brandColor;
  // A cached null means that the institute has no brand colour, which is different from not being cached.
  const remembered = account && brandCache[account.tenantId];
  if (remembered !== undefined) return remembered;
  return account && institute?.code === account.tenantCode ? institute.brandColor : null;
}
