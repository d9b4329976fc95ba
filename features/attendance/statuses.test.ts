/*
 * Checks that present students get the brand colour, or the success colour where the brand is
 * alarming. The colours are read after each `applyTheme`, because the choice depends on the theme
 * in force.
 */
import '../../core/theme/install';

import { applyTheme, paletteFromBrand, theme } from '../../core/theme/engine';
import { ATTENDANCE_STATUS_META } from '../../ui/student';
import { pickerColors } from './statuses';

it.each([
  ['#1d4ed8', 'primary'],
  ['#7a1f3d', 'success'],
  ['#c0392b', 'success'],
  ['#e8833a', 'success'],
] as const)('tells present students from absent and late ones at a school with the colour %s', (brand, slot) => {
  // Both modes must use the same slot.
  for (const mode of ['light', 'dark'] as const) {
    applyTheme({ mode, palette: paletteFromBrand(brand) });
    expect(pickerColors.themed('PRESENT').solid).toBe(theme()[slot]);
    expect(ATTENDANCE_STATUS_META.PRESENT.color).toBe(theme()[slot]);
  }
});
