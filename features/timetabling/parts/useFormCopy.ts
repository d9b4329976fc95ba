import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

import type { Reading } from '../../../ui/lists';

/**
 * A copy of a record to be edited, beside the record that it was made of. It waits for an answer that came after the
 * screen was opened: an older one may lack what others have saved since, and saving the form would undo it.
 */
export function useFormCopy<Data, Copy>(
  { data, dataUpdatedAt, error, refetch }: UseQueryResult<Data>,
  copyOf: (record: Data) => Copy,
) {
  const [knownBefore] = useState(dataUpdatedAt);
  const [form, setForm] = useState<{ record: Data; copy: Copy }>();
  if (!form && data !== undefined && dataUpdatedAt !== knownBefore) setForm({ record: data, copy: copyOf(data) });
  const reading: Reading<{ record: Data; copy: Copy }> = { data: form, error, refetch };
  return {
    reading,
    change: (copy: Copy) => setForm((latest) => latest && { ...latest, copy }),
    /** Makes the copy anew, of what a save has brought. */
    renew: () => setForm(undefined),
  };
}
