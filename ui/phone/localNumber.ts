import type { Country } from '../../core/phone';

/** What is wrong with the digits typed after the dial code; nothing where the country's rule isn't known. */
export function localNumberFault({ localLength, localPrefix, nameAr }: Country, digits: string) {
  if (!localLength || !digits) return undefined;
  if (digits.length < localLength) return `الرقم أقل من ${localLength} خانات (${digits.length}/${localLength})`;
  if (digits.length > localLength) return `أدخل ${localLength} خانات فقط`;
  if (localPrefix && !digits.startsWith(localPrefix)) return `رقم ${nameAr} يبدأ بـ${localPrefix}`;
  return undefined;
}

export function localNumberHint({ localLength, localPrefix, dropsLeadingZero }: Country) {
  if (!localLength) return undefined;
  const beginning = localPrefix ? ` تبدأ بـ${localPrefix}` : '';
  return `${localLength} خانات${beginning}${dropsLeadingZero ? ' — بدون صفر بالبداية' : ''}`;
}

/** The shape of a local number, "9XX XXX XXX": groups of three, the last of which may have four. */
export function lengthPlaceholder({ localLength, localPrefix = '' }: Country) {
  if (!localLength) return undefined;
  return localPrefix.padEnd(localLength, 'X').replace(/.{3}(?=.{2})/g, '$& ');
}
