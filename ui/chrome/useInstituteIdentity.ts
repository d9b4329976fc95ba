import { instituteLogoUrl } from '../../core/institute/brand';
import { useTenantLogoUrl, useTenantProfile } from '../../core/institute/queries';
import { useInstituteStore } from '../../core/institute/store';

/** Whose app this is: the signed-in institute, or the one chosen on the phone until its profile has come. */
export function useInstituteIdentity() {
  const { data: profile } = useTenantProfile();
  const profileLogo = useTenantLogoUrl();
  const chosen = useInstituteStore((state) => state.institute);
  return profile
    ? { name: profile.name, logoUrl: profileLogo }
    : { name: chosen?.name ?? null, logoUrl: instituteLogoUrl(chosen?.logoPath) };
}
