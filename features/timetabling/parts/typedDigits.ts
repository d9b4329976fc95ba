import { latinDigits } from '../../../core/text/arabic';

/** The number formed by the text's digits, or 0 if it has none. */
export const typedDigits = (text: string) => Number(latinDigits(text).replace(/\D/g, ''));
