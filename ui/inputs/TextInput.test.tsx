/*
 * Pins down how `TextInput` changes typed text before `onChangeText` gets it, depending on the
 * kind of field its props describe. Numbers, e-mails, codes and searches lose invisible direction
 * marks, while names, notes and passwords arrive exactly as typed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { emailInput } from '../formkit';
import { PasswordInput } from './PasswordInput';
import { TextInput, type TextInputProps } from './TextInput';

/**
 * These three hold nothing but the one prop by which each kind of field is described to
 * `TextInput`.
 */
const number: TextInputProps = { keyboardType: 'decimal-pad' };
const code: TextInputProps = { autoCapitalize: 'none' };
const search: TextInputProps = { returnKeyType: 'search' };

// A number gets Western digits and a point, and loses its grouping marks: both ۱٬۲۵۰ and 1,250
// drop theirs. A code gets Western digits as well, but a search keeps ٩ and loses only the marks
// around the text.
it.each([
  ['a number', number, '١٢٫٥', '12.5'],
  ['a number', number, '۱٬۲۵۰', '1250'],
  ['a number', number, '\u2066-1,250.5\u2069', '-1,250.5'],
  ['an e-mail', emailInput, '\u200f\u2066teacher@alnoor.test\u2069', 'teacher@alnoor.test'],
  ['a code', code, '\u2068alnoor-٢\u2069', 'alnoor-2'],
  ['a search', search, '\u200fالصف ٩\u200e', 'الصف ٩'],
  ['a name or note', {}, '\u200fالصف ٩ (A)\u200f', '\u200fالصف ٩ (A)\u200f'],
])('hands on %s %p typed as %j as %j', (_, field, typed, handedOn) => {
  const onChangeText = jest.fn();
  render(<TextInput {...field} testID="field" onChangeText={onChangeText} />);
  fireEvent.changeText(screen.getByTestId('field'), typed);
  expect(onChangeText).toHaveBeenCalledWith(handedOn);
});

// A changed character would make it a different password, so the Arabic digits and the closing
// direction mark must both survive.
it('hands on a password as typed, hidden or shown', () => {
  const onChangeText = jest.fn();
  render(<PasswordInput testID="field" onChangeText={onChangeText} />);
  // Looks the field up on each call, so it also finds the input as it is after the press.
  const type = (text: string) => fireEvent.changeText(screen.getByTestId('field'), text);
  type('سرّ١٢٣\u200f');
  fireEvent.press(screen.getByLabelText('إظهار كلمة المرور'));
  type('سرّ٤٥٦\u200f');
  // Compares the whole list of calls, which also proves that revealing the password reports no
  // change by itself.
  expect(onChangeText.mock.calls).toEqual([['سرّ١٢٣\u200f'], ['سرّ٤٥٦\u200f']]);
});
