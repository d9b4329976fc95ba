/*
 * Drives the date and time fields as a user would, by pressing ids and buttons and reading the
 * labels. DateField keeps the picked value in state, so that a change shows in the field again.
 * The clock is faked for each test, and one mock counts the eraser's calls.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { onEraser } from '../../core/http/eraser';
import { ChalkDateField } from './ChalkDateField';
import { ChalkTimeField } from './ChalkTimeField';

const erased = jest.fn();
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 2, 20, 9) });
  erased.mockClear();
});
afterEach(() => jest.useRealTimers());
// Registered once for all tests, which is why the mock is cleared before each of them.
onEraser(erased);

const show = (field: React.ReactNode) =>
  render(<SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{field}</SafeAreaInsetsContext>);
const press = (id: string) => fireEvent.press(screen.getByTestId(id));

function DateField() {
  const [value, setValue] = useState('2024-03-05T10:00:00Z');
  return (
    <ChalkDateField
      testID="due"
      label="الاستحقاق"
      value={value}
      onChange={setValue}
      onClear={() => setValue('')}
      minYMD="2024-03-04"
      maxYMD="2024-03-19"
    />
  );
}

it('picks a day in its range and closes', () => {
  show(<DateField />);
  press('due');
  expect(screen.getByTestId('cal-day-2024-03-05')).toBeSelected();
  // Today is frozen at 20 March, one day past maxYMD.
  expect(screen.queryByTestId('cal-today')).toBeNull();
  // 3 and 20 March lie one day outside either limit, so the value has to stay at 5 March.
  press('cal-day-2024-03-03');
  press('cal-day-2024-03-20');
  screen.getByLabelText('الاستحقاق: 5 آذار 2024');
  press('cal-day-2024-03-19');
  screen.getByLabelText('الاستحقاق: 19 آذار 2024');
  expect(screen.queryByTestId('date-picker')).toBeNull();
  expect(erased).not.toHaveBeenCalled();
});

it.each([
  ['the field', () => press('due-clear')],
  [
    'the sheet',
    () => {
      press('due');
      fireEvent.press(screen.getByRole('button', { name: 'مسح' }));
    },
  ],
])('is emptied from %s with one wipe of the board', (_, clear) => {
  show(<DateField />);
  clear();
  screen.getByLabelText('الاستحقاق: اختر التاريخ');
  expect(screen.queryByTestId('date-picker')).toBeNull();
  expect(screen.queryByTestId('due-clear')).toBeNull();
  expect(erased).toHaveBeenCalledTimes(1);
});

it('gives the time in the band, and forgets what was cancelled', () => {
  const change = jest.fn();
  show(<ChalkTimeField testID="bell" value="13:05:30" onChange={change} />);
  press('bell');
  press('time-hour-12');
  press('time-period-ص');
  fireEvent.press(screen.getByRole('button', { name: 'إلغاء' }));
  expect(change).not.toHaveBeenCalled();
  // The second opening has to start from 13:05 again. Had the cancelled 12 and ص been kept, minute
  // 7 would give 00:07 instead of 13:07.
  press('bell');
  press('time-minute-7');
  press('time-done');
  expect(change.mock.calls).toEqual([['13:07']]);
});
