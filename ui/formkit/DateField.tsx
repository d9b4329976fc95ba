/*
 * Wraps the kit's date picker. The year limits aren't passed on as they come: `yearsOffered` turns
 * them, together with the current value, into the props the picker gets.
 */
import type { YmdDate } from '../../core/dates';
import { ChalkDateField } from '../pickers';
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
  return <ChalkDateField {...field} {...yearsOffered(field.value, minYear, maxYear)} />;
}
