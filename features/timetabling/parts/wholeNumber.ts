import { latinDigits } from '../../../core/text/arabic';

/** The number that the digits of a typed text make; 0 without any. */
export const wholeNumber = (text: string) => Number(latinDigits(text).replace(/\D/g, ''));
