import { fireEvent, render, screen } from '@testing-library/react-native';

import { Pager } from './Pager';

it('leads nowhere from the only page, however its buttons are pressed', () => {
  const turn = jest.fn();
  render(<Pager page={1} totalPages={1} canPrev={false} canNext={false} onPrev={turn} onNext={turn} />);
  for (const name of ['الصفحة السابقة', 'الصفحة التالية']) {
    const button = screen.getByRole('button', { name });
    // A keyboard and a screen reader go by this, not by where a finger may touch.
    expect(button).toBeDisabled();
    fireEvent.press(button);
  }
  expect(turn).not.toHaveBeenCalled();
});
