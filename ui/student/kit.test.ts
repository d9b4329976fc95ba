/*
 * Checks the kit's colours under several themes and its texts for days, dates and times. The theme
 * is installed by the first import, and tests that need colours apply a look before they read any.
 */
import '../../core/theme/install';

import { applyTheme, paletteFromBrand, theme } from '../../core/theme/engine';
import { scoreColor, subjectColor } from './colorOf';
import { dayName, formatDate, formatRange, hhmm } from './dates';
import { colors } from './tokens';

const look = (mode: 'dark' | 'light', brand = '') => applyTheme({ mode, palette: paletteFromBrand(brand) });

// A missing or empty name hashes to 0, hence primary; "abc" hashes to 96354, whose remainder 4 is
// warning.
it.each([
  [undefined, 'primary'],
  ['', 'primary'],
  ['AB', 'secondary'],
  ['abc', 'warning'],
  ['رياضيات', 'primary'],
] as const)('draws the subject "%s" in the colour %s', (name, slot) => {
  look('dark');
  expect(subjectColor(name)).toBe(theme()[slot]);
});

// The kit is loaded once while the looks change, so a colour copied at load would fail here. 85 is
// the lowest score that counts as success.
it('follows the theme, in whichever one the kit was loaded', () => {
  for (const [mode, brand] of [['dark'], ['light', '#7a1f3d'], ['dark', '#1d4ed8']] as const) {
    look(mode, brand);
    const { primaryText, success, secondary, glass, ink } = theme();
    const { chart, gold, background, text } = colors;
    expect([scoreColor(84.9), scoreColor(85)]).toEqual([primaryText, success]);
    expect({ chart, gold, background, text }).toEqual({
      chart: primaryText,
      gold: secondary,
      background: glass,
      text: ink,
    });
  }
});

it.each([
  ['08:30:00', '08:30'],
  ['12:45', '12:45'],
  ['8:30', '8:30'],
  ['08:3', '08:3'],
])('shortens the time %s to %s', (time, shown) => {
  expect(hhmm(time)).toBe(shown);
});

it('names days, and shows what it cannot read as it came', () => {
  expect([0, 1, 6, 7].map(dayName)).toEqual(['الأحد', 'الاثنين', 'السبت', '7']);
  expect(formatDate('قريباً')).toBe('قريباً');
  // Both ends read as the same day, so only one is shown.
  expect(formatRange('2024-03-05', '2024-03-05T10:00:00')).toBe(formatDate('2024-03-05'));
  expect(formatRange('2024-03-05', 'قريباً')).toBe(`${formatDate('2024-03-05')} — قريباً`);
});
