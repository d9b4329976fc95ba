/*
 * Renders the phone field in a small form that owns the value, and checks the strings the field
 * reports and the messages it shows. Each change is recorded in `sent` and then stored, so the
 * next step starts from the value the field has just produced. The form passes an error
 * throughout, which shows when the field's own message takes its place.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { PhoneField } from './PhoneField';

/**
 * Shared by the tests here, so they check its last call and not how often it was called.
 */
const sent = jest.fn();

function Form({ stored = '' }) {
  const [phone, setPhone] = useState(stored);
  const change = (value: string) => {
    sent(value);
    setPhone(value);
  };
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <PhoneField label="رقم الهاتف" value={phone} onChangeText={change} error="الرقم مطلوب" testID="phone" />
    </SafeAreaInsetsContext>
  );
}

const type = (text: string) => fireEvent.changeText(screen.getByTestId('phone'), text);

it('gives the search the focus once its window is shown, for Android opens no keyboard before', () => {
  render(<Form />);
  fireEvent.press(screen.getByTestId('phone-country'));
  const hasFocus = () => screen.getByTestId('phone-country-search').props.autoFocus;
  expect(hasFocus()).toBe(false);
  // The event climbs from the search box to the nearest ancestor that handles `onShow`.
  fireEvent(screen.getByTestId('phone-country-search'), 'show');
  expect(hasFocus()).toBe(true);
});

function choose(iso2: string) {
  fireEvent.press(screen.getByTestId('phone-country'));
  fireEvent.changeText(screen.getByTestId('phone-country-search'), iso2.toLowerCase());
  fireEvent.press(screen.getByTestId(`phone-country-${iso2}`));
}

it('hands over the whole number and lets its own message go before the one of the form', () => {
  render(<Form />);
  expect(screen.getByText('الرقم مطلوب')).toBeVisible();

  // Six digits are left, 991233, after the plus, the space and the letter are dropped. ٣ has to
  // become 3 before the field's `\D` filter runs, since that filter would remove it.
  type('+99 a12٣3');
  expect(sent).toHaveBeenLastCalledWith('+963991233');
  expect(screen.getByText('الرقم أقل من 9 خانات (6/9)')).toBeVisible();
  expect(screen.queryByText('الرقم مطلوب')).toBeNull();

  type('');
  expect(sent).toHaveBeenLastCalledWith('');
});

it('keeps the chosen country while there are no digits, and the digits when another one is chosen', () => {
  render(<Form stored="+9647712345678" />);
  choose('DE');
  expect(sent).toHaveBeenLastCalledWith('+497712345678');

  type('');
  // With no digits the pick reports an empty string, and the 7 typed next shows that Iraq was
  // remembered.
  choose('IQ');
  expect(sent).toHaveBeenLastCalledWith('');
  type('7');
  expect(sent).toHaveBeenLastCalledWith('+9647');
});
