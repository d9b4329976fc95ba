import { useEffect } from 'react';

import { fetchInstituteByCode } from '../../../core/institute/api';
import type { Institute } from '../../../core/institute/records';
import { useInstituteStore } from '../../../core/institute/store';

const looksTheSame = (one: Institute, other: Institute) =>
  one.name === other.name && one.logoPath === other.logoPath && one.brandColor === other.brandColor;

/** Updates the stored name, logo and colour of the selected institute. If the request fails, the stored ones stay. */
export function useRefreshInstitute() {
  const { institute, select } = useInstituteStore();
  useEffect(() => {
    if (!institute) return;
    let wanted = true;
    const refresh = async () => {
      const fresh = await fetchInstituteByCode(institute.code);
      if (wanted && !looksTheSame(fresh, institute)) await select(fresh);
    };
    refresh().catch(() => undefined);
    return () => {
      wanted = false;
    };
  }, [institute, select]);
}
