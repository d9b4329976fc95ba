/*
 * Checks that amounts are rounded to whole units and that text which is no number, or no amount at
 * all, reads as 0.
 */
import { render, screen } from '@testing-library/react-native';

import { SIGNS } from '../../core/money';
import { fmtNum, Money } from './Money';

test.each([
  [{ amount: '1500.50', sign: 'out' }, `${SIGNS.out}1,501`],
  [{ amount: -300, sign: 'in', currency: 'ل.س' }, `${SIGNS.in}300 ل.س`],
  [{ amount: 'غير معروف' }, '0'],
  [{}, '0'],
] as const)('%j is written %s', (props, text) => {
  render(<Money {...props} />);
  expect(screen.getByText(/\d/)).toHaveTextContent(text, { exact: false });
});

// -0.4 rounds to negative zero, which must not show up as "-0".
test.each([
  [1234567.5, '1,234,568'],
  [999.4, '999'],
  [-0.4, '0'],
])('%p is written %s', (n, text) => {
  expect(fmtNum(n)).toBe(text);
});
