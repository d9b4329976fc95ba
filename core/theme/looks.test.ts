/*
 * Pins the colours computed for the default palette, and checks the contrast of text for difficult
 * brand colours, the reading of brand colours and the limits of `ensureContrast`.
 */
import { contrast, ensureContrast } from './color';
import { BASE, board, build, DEFAULT_PALETTE, paletteFromBrand, whiteboard } from './looks';

it('draws both looks of an institute without a colour', () => {
  expect(BASE.dark).toMatchObject({
    bg: '#264744',
    surface: '#2e5652',
    glass: '#304f4c',
    primary: '#86eae0',
    danger: '#ffb6af',
    onPrimary: '#142423',
  });
  expect(BASE.light).toMatchObject({
    primary: '#0e796f',
    secondary: '#a95213',
    accent: '#2659a6',
    success: '#1b7742',
    danger: '#ca302c',
    warning: '#935f08',
    ink2: '#454c52',
    ink3: '#666d74',
  });
  // Without a mode, `build` makes the light look.
  expect(build(DEFAULT_PALETTE)).toEqual(BASE.light);
});

it.each(['#ffff00', '#000000', '#ffffff', '#ff0000', '#1d4ed8', '#7a1f3d'])(
  'keeps the colours of a brand in %s readable on both boards',
  (brandColor) => {
    // Black and white have no hue, so these two cases run with the default palette.
    const palette = paletteFromBrand(brandColor);
    for (const look of [whiteboard(palette), board(palette)]) {
      for (const slot of ['ink', 'ink2', 'primaryText', 'secondaryText', 'accent', 'danger', 'success'] as const) {
        expect(contrast(look[slot], look.surface)).toBeGreaterThanOrEqual(4.5);
      }
      expect(contrast(look.onPrimary, look.primary)).toBeGreaterThanOrEqual(4.5);
    }
  },
);

it('makes a palette of any way to write the brand colour, and the default one of anything else', () => {
  // Spaces, capitals and a missing # are all accepted; the other two colours are derived from the
  // cleaned primary.
  expect(paletteFromBrand(' 0D7369 ')).toEqual({ primary: '#0d7369', secondary: '#1867a5', accent: '#871823' });
  expect(paletteFromBrand('#0d7369', { secondary: '#ABCDEF', accent: 'red' })).toMatchObject({
    secondary: '#abcdef',
    accent: '#871823',
  });
  // The last one is a near-grey: its channels differ by only 4, under the limit of 20.
  for (const unreadable of [null, '', 'teal', '#12345', '#000000', '#ffffff', '#f4f6f2'])
    expect(paletteFromBrand(unreadable)).toBe(DEFAULT_PALETTE);
});

it('steps a colour only as far as it must', () => {
  // A colour that already has the contrast comes back untouched, even in its capitals.
  expect(ensureContrast('#1D2226', '#ffffff', 4.5)).toBe('#1D2226');
  // No pair of colours exceeds 21:1, so a ratio of 22 drives the steps to their end: black on a
  // light ground, white on a dark one.
  expect(ensureContrast('#2f6fd0', '#ffffff', 22)).toBe('#000000');
  expect(ensureContrast('#2f6fd0', '#264744', 22)).toBe('#ffffff');
});
