import type { TextInputProps, TextStyle } from 'react-native';

/**
 * Android's default padding cuts off the bottom of the text, and iOS aligns e-mail addresses and numbers to the
 * opposite edge. Unlike texts, inputs don't mirror their alignment. The cursor's colour is a prop on phones.
 */
export const platformInputStyle = (_cursorColor: string): TextStyle => ({ padding: 0, textAlign: 'right' });

/**
 * Phones close the keyboard on Enter by default. An iPhone's number pad has no such key: React Native puts a button
 * above it, but only for a field that names one, and else in English.
 */
export const platformSubmit = ({ returnKeyType }: TextInputProps) => ({
  inputAccessoryViewButtonLabel: returnKeyType === 'next' ? 'التالي' : 'تم',
});
