import type { TextInputProps } from 'react-native';

import { latinDigits } from '../../core/text/arabic';

type Field = Pick<
  TextInputProps,
  'autoCapitalize' | 'autoComplete' | 'keyboardType' | 'returnKeyType' | 'secureTextEntry'
>;

const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/**
 * Cleans up typed and pasted text. Text copied from the app contains invisible direction marks, which would change an
 * e-mail address, and the number pads of some phones type "١٢٫٥". Names, notes and passwords stay as they are.
 */
export function readTyped(text: string, { keyboardType = 'default', ...field }: Field): string {
  if (field.secureTextEntry || field.autoComplete?.endsWith('password')) return text;
  const unmarked = text.replace(DIRECTION_MARKS, '');
  if (keyboardType !== 'default' || field.autoCapitalize === 'none')
    return latinDigits(unmarked).replace(/٬/g, '').replace(/٫/g, '.');
  return field.returnKeyType === 'search' ? unmarked : text;
}
