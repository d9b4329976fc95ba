/*
 * Offers a date and a time field over the kit's pickers. The time field passes its props through,
 * while the date field first works out its years.
 */
import type { HhmmTime, YmdDate } from '../../core/dates';
import { ChalkDateField, ChalkTimeField } from '../pickers';
import { yearsOffered } from './yearsOffered';

interface DateFieldProps {
  label: string;
  /** Empty while none is chosen. */
  value: YmdDate | '';
  onChange: (day: YmdDate) => void;
  hint?: string;
  invalid?: boolean;
  placeholder?: string;
  minYear?: number;
  maxYear?: number;
}

export function DateField({ minYear, maxYear, ...field }: DateFieldProps) {
  // Spread after `field`, so what `yearsOffered` returns wins over props of the same name.
  return <ChalkDateField {...field} {...yearsOffered(field.value, minYear, maxYear)} />;
}

interface TimeFieldProps {
  label: string;
  /** Empty while none is chosen. */
  value: HhmmTime | '';
  onChange: (time: HhmmTime) => void;
  hint?: string;
}

export function TimeField(props: TimeFieldProps) {
  return <ChalkTimeField {...props} />;
}
