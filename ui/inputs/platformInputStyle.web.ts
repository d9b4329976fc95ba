import type { TextInputProps, TextStyle } from 'react-native';

/**
 * Browsers derive an input's direction from its text, so without `textAlign` a phone number would jump to the other
 * edge. The cursor and the chalk line replace the browser's focus ring.
 */
export const platformInputStyle = (cursorColor: string) =>
  ({
    textAlign: 'start',
    textOverflow: 'ellipsis',
    caretColor: cursorColor,
    outlineStyle: 'none',
  }) as unknown as TextStyle;

/** Enter closes an on-screen keyboard. With a physical one the input keeps the focus, so that typing can continue. */
export const platformSubmit = (_input: TextInputProps) => ({
  blurOnSubmit: !matchMedia('(any-hover: hover)').matches,
});
