import { latinDigits } from '../../core/text/arabic';

/** What is typed as a number of minutes or a PIN, with Arabic digits as well; NaN when it is none. */
export function wholeNumber(text: string): number {
  const digits = latinDigits(text.trim());
  return /^\d+$/.test(digits) ? Number(digits) : NaN;
}

/** The same, where an empty field means 0. */
export const wholeOrZero = (text: string) => (text.trim() ? wholeNumber(text) : 0);

export const isBetween = (value: number, least: number, most = Infinity) => value >= least && value <= most;
