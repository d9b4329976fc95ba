import { useEffect } from 'react';

import { useInstituteStore } from '../../../core/institute/store';
import { getLastTenantCode } from '../../../core/session/accounts';

type FormWithCode = { fillIfEmpty: (name: 'tenantCode', text: string) => void };

/** Offers the institute's code that the person most likely means; what they typed themselves is never replaced. */
export function usePrefillTenantCode({ fillIfEmpty }: FormWithCode, explicitCode?: string) {
  const chosenCode = useInstituteStore((state) => state.institute?.code);
  const knownCode = explicitCode || chosenCode;

  useEffect(() => {
    let shown = true;
    const offer = (code: string) => {
      if (shown && code) fillIfEmpty('tenantCode', code);
    };
    if (knownCode) offer(knownCode);
    else getLastTenantCode().then(offer, () => undefined);
    return () => {
      shown = false;
    };
  }, [fillIfEmpty, knownCode]);
}
