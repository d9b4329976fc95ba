/*
 * Shows a time as text and opens a sheet to change it. The only state kept here is whether the
 * sheet is open; the chosen time goes to the caller and comes back as `value`. A null or empty
 * value shows the placeholder.
 */
import { useCallback, useContext, useState } from 'react';

import type { HhmmTime } from '../../core/dates';
import { TellChosen } from '../../core/unsavedForms';
import { formatChalkTime } from './clock';
import { PickerField } from './PickerField';
import { TimePickerSheet } from './TimePickerSheet';

interface Props {
  label?: string;
  value?: string | null;
  onChange: (time: HhmmTime) => void;
  placeholder?: string;
  hint?: string;
  testID?: string;
}

export function ChalkTimeField({ label, value, onChange, placeholder = 'اختر الوقت', hint, testID }: Props) {
  const [open, setOpen] = useState(false);
  const tellChosen = useContext(TellChosen);
  const show = useCallback(() => setOpen(true), []);
  return (
    <>
      <PickerField
        icon="clock"
        label={label}
        hint={hint}
        shown={value ? formatChalkTime(value) : undefined}
        placeholder={placeholder}
        onOpen={show}
        testID={testID}
      />
      <TimePickerSheet
        visible={open}
        title={label}
        value={value}
        onClose={() => setOpen(false)}
        onPick={(time) => {
          // Runs for each pick, even of the time already set, and before the caller gets the new
          // value. Closing the sheet without a pick does not reach it.
          tellChosen();
          onChange(time);
          setOpen(false);
        }}
      />
    </>
  );
}
