/*
 * Checks which states of the button let a press through, and that the soft variant's label stands
 * out from its background in both modes. The theme is shared by the whole module, so each contrast
 * test applies its own before rendering and it is reset afterwards.
 */
import { fireEvent, render } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { contrast, compositeColor } from '../../core/theme/color';
import { applyTheme, paletteFromBrand, resetTheme, theme } from '../../core/theme/engine';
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

describe.each(['light', 'dark'] as const)('on the %s board', (mode) => {
  afterEach(resetTheme);
  test.each([null, '#ffff00', '#000000', '#1d4ed8', '#7a1f3d'])('a soft button of brand %s can be read', (brand) => {
    applyTheme({ mode, palette: paletteFromBrand(brand) });
    const { color } = StyleSheet.flatten(
      render(<DButton label="تم" variant="soft" onPress={jest.fn()} />).getByText('تم').props.style,
    );
    const { bg, surface, primarySoft } = theme();
    // The soft fill is laid over each ground before measuring, so a translucent fill is judged as
    // it is seen. A ratio of 4.5 is the WCAG AA minimum for text of normal size.
    for (const ground of [bg, surface]) {
      expect(contrast(color, compositeColor(ground, primarySoft))).toBeGreaterThanOrEqual(4.5);
    }
  });
});
