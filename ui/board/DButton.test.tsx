import { fireEvent, render } from '@testing-library/react-native';

import { DButton } from './DButton';

test.each([
  [{}, 1],
  [{ loading: true }, 0],
  [{ disabled: true }, 0],
])('a button with %j takes %i presses', (state, presses) => {
  const onPress = jest.fn();
  const { getByRole } = render(<DButton label="ادفع" onPress={onPress} {...state} />);
  fireEvent.press(getByRole('button', { name: 'ادفع' }));
  expect(onPress).toHaveBeenCalledTimes(presses);
});
