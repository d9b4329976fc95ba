/*
 * Drives the tray and its sheet together through a component that owns two filters. It covers
 * clearing everything at once, as well as values that don't match any option.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { onEraser } from '../../core/http/eraser';
import { FilterTray } from './FilterTray';

const options = [
  { value: null, label: 'الكل' },
  { value: 'a', label: 'الأولى' },
];

/**
 * "gone" is not among the options and still counts as a filter. The last group has a value but no
 * options and does not count, which makes two active ones.
 */
function Filters() {
  const [section, setSection] = useState<string | null>('a');
  const [year, setYear] = useState<string | null>('gone');
  return (
    <FilterTray
      groups={[
        { key: 'section', title: 'الشعبة', options, value: section, onChange: setSection },
        { key: 'year', title: 'السنة', options, value: year, onChange: setYear },
        { key: 'none', title: 'فارغة', options: [], value: 'a', onChange: () => {} },
      ]}
    />
  );
}

it('resets all filters at once with one wipe of the board, and stays open', () => {
  const erased = jest.fn();
  const stop = onEraser(erased);
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Filters />
    </SafeAreaInsetsContext>,
  );
  // The tag of the unknown value has no text after the colon, and can still be found and removed.
  screen.getByLabelText('إزالة فلتر السنة: ');
  fireEvent.press(screen.getByLabelText('فلترة، 2 فعّالة'));
  fireEvent.press(screen.getByRole('button', { name: 'مسح الكل' }));
  stop();

  // Two filters were reset with one eraser event.
  expect(erased).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('filter-section-all')).toBeChecked();
  expect(screen.getByTestId('filter-year-all')).toBeChecked();
  expect(screen.queryByRole('button', { name: 'مسح الكل' })).toBeNull();
  // Throws if the sheet has closed.
  screen.getByTestId('filter-apply');
});
