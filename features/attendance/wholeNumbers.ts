import { latinDigits } from '../../core/text/arabic';

/** Parses typed minutes or a typed PIN, also with Arabic digits. Returns `NaN` for anything but a whole number. */
export function wholeNumber(text: string): number {
  const digits = latinDigits(text.trim());
  return /^\d+$/.test(digits) ? Number(digits) : NaN;
}

/** The same, but an empty field counts as 0. */
export const wholeOrZero = (text: string) => (text.trim() ? wholeNumber(text) : 0);

export const isBetween = (value: number, least: number, most = Infinity) => value >= least && value <= most;
