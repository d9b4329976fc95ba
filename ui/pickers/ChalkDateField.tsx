/*
 * Shows a date as text and opens a sheet to change it. A picked day goes to the caller first, and
 * then the sheet is hidden; the date itself stays with the caller. What remains of the props after
 * the named ones are the date limits, which go on to the sheet.
 */
import { useCallback, useState } from 'react';

import { formatChalkDate, type YmdDate } from '../../core/dates';
import { playEraser } from '../../core/http/eraser';
import type { FieldNotes } from '../inputs';
import type { DateLimits } from './calendarDays';
import { DatePickerSheet } from './DatePickerSheet';
import { PickerField } from './PickerField';

interface Props extends FieldNotes, DateLimits {
  value?: string | null;
  onChange: (day: YmdDate) => void;
  /** Shows a button that clears the field. */
  onClear?: () => void;
  placeholder?: string;
  /** Marks the field as wrong without a text. */
  invalid?: boolean;
  testID?: string;
}

export function ChalkDateField(props: Props) {
  const {
    label,
    hint,
    error,
    value,
    onChange,
    onClear,
    placeholder = 'اختر التاريخ',
    invalid,
    testID,
    ...range
  } = props;
  const [open, setOpen] = useState(false);
  const show = useCallback(() => setOpen(true), []);
  // Serves the button in the field. The sheet gets the plain `onClear` instead, because it plays
  // the eraser itself and would otherwise play it twice.
  const clear = () => {
    onClear?.();
    playEraser();
  };
  return (
    <>
      <PickerField
        icon="calendar"
        label={label}
        hint={hint}
        error={error}
        invalid={invalid}
        shown={value ? formatChalkDate(value) : undefined}
        placeholder={placeholder}
        onOpen={show}
        clear={value && onClear ? { label: `مسح ${label ?? 'التاريخ'}`, onPress: clear } : undefined}
        testID={testID}
      />
      <DatePickerSheet
        visible={open}
        title={label}
        value={value}
        onClose={() => setOpen(false)}
        onPick={(day) => {
          // The sheet does not close itself after a pick, so both steps are needed here.
          onChange(day);
          setOpen(false);
        }}
        onClear={onClear}
        {...range}
      />
    </>
  );
}
