import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

import type { Reading } from '../../../ui/lists';

/**
 * An editable copy of a record for a form. It is made only from data that was fetched after the screen opened: the
 * cached record may lack other people's changes, and saving the form would undo them.
 */
export function useFormCopy<Data, Copy>(
  { data, dataUpdatedAt, error, refetch }: UseQueryResult<Data>,
  copyOf: (record: Data) => Copy,
) {
  const [cachedUpdatedAt] = useState(dataUpdatedAt);
  const [form, setForm] = useState<{ record: Data; copy: Copy }>();
  const isFresh = dataUpdatedAt !== cachedUpdatedAt && !error;
  if (!form && data !== undefined && isFresh) setForm({ record: data, copy: copyOf(data) });
  const reading: Reading<{ record: Data; copy: Copy }> = { data: form, error, refetch };
  return {
    reading,
    change: (copy: Copy) => setForm((latest) => latest && { ...latest, copy }),
    /** Makes a new copy from the data that was fetched after saving. */
    reset: () => setForm(undefined),
  };
}
