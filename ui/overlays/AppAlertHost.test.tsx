/*
 * Checks how the alert host answers to alerts raised before and after it is mounted, to repeated
 * presses and to being closed without a choice. The `getBy` queries throw when nothing matches, so
 * a bare call is an assertion too.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { showAppAlert } from '../../core/alert';
import { AppAlertHost } from './AppAlertHost';

const raise = (...alert: Parameters<typeof showAppAlert>) => act(() => showAppAlert(...alert));
const button = (name: string) => screen.getByRole('button', { name });

it('drops an alert raised before it is there, and shows the next one', () => {
  // Raised before the render, while no host is registered to take it.
  showAppAlert('قبل الأوان');
  render(<AppAlertHost />);
  expect(screen.queryByText('قبل الأوان')).toBeNull();

  raise('تعذّر الحفظ', '', []);
  screen.getByText('تعذّر الحفظ');
  // The alert came with an empty list of buttons, yet there is one to press.
  fireEvent.press(button('حسناً'));
  expect(screen.queryByText('تعذّر الحفظ')).toBeNull();
});

it('runs an action once, and leaves the alert that the action raises on the screen', () => {
  render(<AppAlertHost />);
  const remove = jest.fn(() => showAppAlert('هل أنت متأكد؟'));
  raise('حذف؟', undefined, [{ text: 'حذف', style: 'destructive', onPress: remove }]);
  // Looked up before the first press, since by the second one the next alert has taken its place.
  const pressed = button('حذف');
  fireEvent.press(pressed);
  fireEvent.press(pressed);
  expect(remove).toHaveBeenCalledTimes(1);
  screen.getByText('هل أنت متأكد؟');
});

it('runs nothing when the alert is left by the backdrop or gives way to another', () => {
  render(<AppAlertHost />);
  // Hides the imported `act` in this test only; `raise` still uses the imported one.
  const act = jest.fn();
  const buttons = [
    { text: 'إلغاء', style: 'cancel', onPress: act },
    { text: 'حذف', onPress: act },
  ] as const;
  raise('الأول', undefined, buttons);
  raise('الثاني', undefined, buttons);
  expect(screen.queryByText('الأول')).toBeNull();
  fireEvent.press(button('إغلاق'));
  expect(screen.queryByText('الثاني')).toBeNull();
  expect(act).not.toHaveBeenCalled();
});
