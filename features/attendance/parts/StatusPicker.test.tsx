/*
 * Checks that the labels of `StatusPicker` stand out enough from their buttons in both theme
 * modes, with each status chosen in turn.
 */
import { render } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { contrast, mix } from '../../../core/theme/color';
import { applyTheme, paletteFromBrand, resetTheme, theme } from '../../../core/theme/engine';
import { STATUSES } from '../records';
import { STATUS_LOOKS } from '../statuses';
import { StatusPicker } from './StatusPicker';

// The theme is shared by the whole module, so a mode applied here would leak into the next test.
afterEach(resetTheme);

test.each(['light', 'dark'] as const)('every status can be read on the %s board, chosen or not', (mode) => {
  applyTheme({ mode, palette: paletteFromBrand(null) });
  for (const chosen of STATUSES) {
    const { getByText, unmount } = render(
      <StatusPicker label="لينا" colors="chart" value={chosen} onChange={jest.fn()} />,
    );
    for (const status of STATUSES) {
      const { label, chart } = STATUS_LOOKS[status];
      const { color } = StyleSheet.flatten(getByText(label).props.style);
      // The expected ground is worked out here: the full chart colour for the chosen button, a
      // tenth of it mixed into the surface for the others.
      const ground = status === chosen ? chart : mix(theme().surface, chart, 0.1);
      expect(contrast(color, ground)).toBeGreaterThanOrEqual(4.4);
    }
    // The library cleans up only after a whole test, so the loop has to remove each picker itself.
    unmount();
  }
});
