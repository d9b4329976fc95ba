/*
 * Renders a `ChalkIndex` whose second of three chapters is empty, then checks which headings
 * appear and which number two of the entries start with.
 */
import { render, screen } from '@testing-library/react-native';

import { ChalkIndex, type IndexEntry } from './ChalkIndex';

const entry = (label: string, hint?: string): IndexEntry => ({
  testID: label,
  label,
  hint,
  icon: 'book',
  onPress: () => {},
});

it('numbers its entries through all chapters and leaves out the empty ones', () => {
  render(
    <ChalkIndex
      chapters={[
        { title: 'الدراسة', entries: [entry('الصفوف'), entry('المواد', 'وأكوادها')] },
        { title: 'الفارغ', entries: [] },
        { title: 'المكتب', entries: [entry('السجل')] },
      ]}
    />,
  );
  // A heading's children can be one string or an array of pieces, so they are flattened and joined
  // before the comparison.
  const headings = screen.getAllByRole('heading').map((heading) => [heading.props.children].flat().join(''));
  expect(headings).toEqual(['الدراسة', 'المكتب']);
  // The accessible name is label and hint joined by the Arabic comma.
  expect(screen.getByRole('button', { name: 'المواد، وأكوادها' })).toHaveTextContent(/^2/);
  // The first chapter uses up 1 and 2 and the empty one uses no number, so this entry gets 3.
  expect(screen.getByRole('button', { name: 'السجل' })).toHaveTextContent(/^3/);
});
