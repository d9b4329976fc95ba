import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

import type { Reading } from '../../../ui/lists';

type Renewal<Copy> = (fresh: Copy, latest: Copy) => Copy;

/**
 * An editable copy of a record for a form. It is made only from data that was fetched after the screen opened: the
 * cached record may lack other people's changes, and saving the form would undo them.
 */
export function useFormCopy<Data, Copy>(
  { data, dataUpdatedAt, error, refetch }: UseQueryResult<Data>,
  copyOf: (record: Data) => Copy,
) {
  const [cachedUpdatedAt] = useState(dataUpdatedAt);
  const [form, setForm] = useState<{ record: Data; copy: Copy; renew?: Renewal<Copy> }>();
  const isFresh = dataUpdatedAt !== cachedUpdatedAt && !error;
  if ((!form || form.renew) && data !== undefined && isFresh) {
    const copy = copyOf(data);
    setForm({ record: data, copy: form?.renew?.(copy, form.copy) ?? copy });
  }
  const reading: Reading<{ record: Data; copy: Copy }> = { data: form?.renew ? undefined : form, error, refetch };
  return {
    reading,
    change: (copy: Copy) => setForm((latest) => latest && { ...latest, copy }),
    /** Makes a new copy from the data that was fetched after saving. `renew` can add what was typed meanwhile. */
    reset: (renew: Renewal<Copy> = (fresh) => fresh) => setForm((latest) => latest && { ...latest, renew }),
  };
}
