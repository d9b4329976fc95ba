import type { TextInputProps } from 'react-native';

import { latinDigits } from '../../core/text/arabic';

type Field = Pick<
  TextInputProps,
  'autoCapitalize' | 'autoComplete' | 'keyboardType' | 'returnKeyType' | 'secureTextEntry'
>;

const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/**
 * What a field hands on of the text in it. Values copied from the app bring marks of direction along, which make another
 * e-mail of it, and some phones type "١٢٫٥" on their number pads. Names, notes and passwords stay as they are.
 */
export function readTyped(text: string, { keyboardType = 'default', ...field }: Field): string {
  if (field.secureTextEntry || field.autoComplete?.endsWith('password')) return text;
  const unmarked = text.replace(DIRECTION_MARKS, '');
  if (keyboardType !== 'default' || field.autoCapitalize === 'none')
    return latinDigits(unmarked).replace(/٬/g, '').replace(/٫/g, '.');
  return field.returnKeyType === 'search' ? unmarked : text;
}
