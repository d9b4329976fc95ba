/*
 * Joins a form field and a search sheet into one multi-select. Only the open flag and the search
 * text live here; the picks belong to the caller and change through onToggle, from a sheet row or
 * from a chip under the field. The field also reports loading and failure, so the sheet opens only
 * once there are options to show.
 */
import { useState } from 'react';

import { createSearchMatcher } from '../../../../core/text/search';
import { FieldFrame } from '../../../../ui/inputs';
import type { Picks } from '../../bulkAssign';
import { PickControl, PickSheet, SheetNote } from './PickSheet';

interface Props {
  label: string;
  placeholder: string;
  options: readonly { id: string; name: string }[];
  picked: Picks;
  onToggle: (id: string, name: string) => void;
  loading: boolean;
  /** Why the options couldn't be loaded. Pressing it retries. */
  failure?: string;
  onRetry: () => void;
  testID: string;
}

/** A multi-select for grades or sections, whose options are loaded as one list. */
export function MultiPicker(props: Props) {
  const { label, placeholder, options, picked, onToggle, loading, failure, onRetry, testID } = props;
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const isFound = createSearchMatcher(search);
  // The search is cleared too, so that the sheet opens next time with the full list.
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  const invitation = picked.size > 0 ? `${picked.size} مختار — اضغط للتعديل` : placeholder;
  // Loading text wins over a failure, and a failure over the count of picks. A press retries after
  // a failure, and while loading it sets the flag to false, so nothing opens.
  return (
    <FieldFrame kind="form" label={label}>
      <PickControl
        label={label}
        text={loading ? '...جارٍ التحميل' : (failure ?? invitation)}
        picked={picked}
        onOpen={failure ? onRetry : () => setOpen(!loading)}
        onRemove={onToggle}
        testID={testID}
      />
      <PickSheet
        title={label}
        visible={isOpen}
        onClose={close}
        search={search}
        onSearch={setSearch}
        searchPlaceholder="بحث…"
        choices={options.filter(({ name }) => isFound(name))}
        empty={<SheetNote text="لا نتائج" />}
        picked={picked}
        onToggle={onToggle}
        testID={testID}
      />
    </FieldFrame>
  );
}
