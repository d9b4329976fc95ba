/*
 * Lets the user pick several entries from a list already in memory. The control shows the count
 * and opens the sheet; the sheet searches and toggles. Only the open state and the search text
 * live here, while the picks belong to the caller.
 */
import { useState } from 'react';

import { FieldFrame } from '../../../../ui/inputs';
import type { Picks } from '../../bulkAssign';
import { PickControl, PickSheet, SheetNote } from './PickSheet';

interface Props {
  label: string;
  placeholder: string;
  options: readonly { id: string; name: string }[];
  picked: Picks;
  /**
   * Used for adding in the sheet and for removing on the control alike, so the caller has to
   * switch the entry and not just add it.
   */
  onToggle: (id: string, name: string) => void;
  /** Stands in the choices' place: that they load or have failed. */
  instead?: string;
  testID: string;
}

/** Several grades or sections, from a list that is there as a whole. */
export function MultiPicker({ label, placeholder, options, picked, onToggle, instead, testID }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  // An empty search is contained in every name and so leaves the list whole; ' 5a ' finds 'Grade
  // 5A'.
  const wanted = search.trim().toLowerCase();
  // The search goes with the sheet, so the next opening starts from the full list.
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  // While there is a text in "instead", it takes the place of the count, and pressing the control
  // keeps the sheet shut.
  return (
    <FieldFrame kind="form" label={label}>
      <PickControl
        label={label}
        text={instead ?? (picked.size > 0 ? `${picked.size} مختار — اضغط للتعديل` : placeholder)}
        picked={picked}
        onOpen={() => setOpen(!instead)}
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
        choices={options.filter(({ name }) => name.toLowerCase().includes(wanted))}
        empty={<SheetNote text="لا نتائج" />}
        picked={picked}
        onToggle={onToggle}
        testID={testID}
      />
    </FieldFrame>
  );
}
