import { type QueryKey, type UseQueryResult, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';

import { withLaterFields } from '../../../ui/formkit';
import type { Reading } from '../../../ui/lists';

type Renewal<Copy> = (fresh: Copy, latest: Copy) => Copy;

interface Form<Data, Copy> {
  record: Data;
  /** The copy as it was before the person changed it. */
  filledFrom: Copy;
  copy: Copy;
  renew?: Renewal<Copy>;
}

/**
 * An editable copy of a record for a form. It is made only from data that was fetched after the screen opened: the
 * cached record may lack other people's changes, and saving the form would undo them.
 *
 * A form that sends the whole record names the `mutationKey` of its saves. It then begins with what is still being sent
 * from a form that was left, and fields that weren't touched go on showing what the record becomes.
 */
export function useFormCopy<Data, Copy extends object>(
  { data, dataUpdatedAt, error, refetch }: UseQueryResult<Data>,
  copyOf: (record: Data) => Copy,
  mutationKey?: QueryKey,
) {
  const mutations = useQueryClient().getMutationCache();
  const [cachedUpdatedAt] = useState(dataUpdatedAt);
  const [form, setForm] = useState<Form<Data, Copy>>();
  const isFresh = dataUpdatedAt !== cachedUpdatedAt && !error;
  const isOutdated = !form || form.renew || (mutationKey && form.record !== data);
  if (isOutdated && data !== undefined && isFresh) {
    const pending = mutationKey ? mutations.findAll({ status: 'pending', mutationKey }) : [];
    const fresh: Copy = Object.assign(copyOf(data), ...pending.map(({ state }) => state.variables));
    const renew = form?.renew ?? ((_, latest) => withLaterFields(fresh, latest, form!.filledFrom));
    setForm({ record: data, filledFrom: fresh, copy: form ? renew(fresh, form.copy) : fresh });
  }
  const reading: Reading<{ record: Data; copy: Copy }> = { data: form?.renew ? undefined : form, error, refetch };
  return {
    reading,
    change: (copy: Copy) => setForm((latest) => latest && { ...latest, copy }),
    /** Makes a new copy from the data that was fetched after saving. `renew` can add what was typed meanwhile. */
    reset: (renew: Renewal<Copy> = (fresh) => fresh) => setForm((latest) => latest && { ...latest, renew }),
  };
}
