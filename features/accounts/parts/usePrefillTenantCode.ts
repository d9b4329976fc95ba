/*
 * Offers a code to the form's tenantCode field: the explicit one, else that of the selected
 * institute, else the last one used, which is read asynchronously.
 */
import { useEffect } from 'react';

import { useInstituteStore } from '../../../core/institute/store';
import { getLastTenantCode } from '../../../core/session/accounts';

type FormWithCode = { fillIfEmpty: (name: 'tenantCode', text: string) => void };

/** Fills in the most likely code of the institute, unless the user has typed one. */
export function usePrefillTenantCode({ fillIfEmpty }: FormWithCode, explicitCode?: string) {
  const chosenCode = useInstituteStore((state) => state.institute?.code);
  // With `||`, an empty explicit code also falls back to the chosen one.
  const knownCode = explicitCode || chosenCode;

  useEffect(() => {
    // The cleanup clears this, so a stored code that arrives after the form has closed, or after a
    // known code has turned up, is dropped.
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
