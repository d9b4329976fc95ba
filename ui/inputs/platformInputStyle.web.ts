import type { TextStyle } from 'react-native';

/**
 * A browser sets an input's direction by what is typed, so without an alignment a phone number would jump to the
 * other edge. The cursor and our own line show the focus in place of the browser's ring.
 */
export const platformInputStyle = (cursorColor: string) =>
  ({ textAlign: 'start', caretColor: cursorColor, outlineStyle: 'none' }) as unknown as TextStyle;

/** Enter closes the keyboard on a screen; at a keyboard with keys, the next one still has to reach the field. */
export const platformSubmit = () => ({ blurOnSubmit: !matchMedia('(any-hover: hover)').matches });
