/*
 * Checks that old hex colours in styles, tokens and single calls become colours of the applied
 * theme. The styles are made once, before any theme is applied, and read again after each
 * `applyTheme`, so a colour copied at creation would fail. The tests share the engine's state,
 * which is put back after each.
 */
import { StyleSheet } from 'react-native';

import { applyTheme, resetTheme, theme } from './engine';
import { brandable, deriveBrandShade, resolveBrandColor } from './legacy';
import { chrome, colors } from './tokens';

afterEach(resetTheme);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#FFFFFF' },
  card: { backgroundColor: '#ffffff', borderRadius: 12, borderWidth: 1, borderColor: '#e2e8f0' },
  badge: { borderRadius: 12, borderWidth: 1, borderColor: '#e2e8f0', width: 20 },
  outlined: { borderRadius: 12, borderWidth: 1, borderColor: '#e2e8f0', borderStyle: 'solid' },
  faint: { color: 'rgba(255, 255, 255, 0.7)', backgroundColor: 'rgba(255,255,255,0.7)' },
  shaded: { shadowColor: '#0f172a', tintColor: '#0f172a' },
  foreign: { color: '#123456', borderWidth: 1, borderRadius: 4 },
});

it('lets styles made at the start follow whichever theme is in force', () => {
  // No theme is applied yet, so the getter gives the literal itself, in lower case.
  expect(styles.screen.backgroundColor).toBe('#ffffff');

  for (const mode of ['light', 'dark'] as const) {
    applyTheme({ mode });
    const { glass, line, onPrimary, shadow, ink } = theme();
    expect(styles).toMatchObject({
      screen: { backgroundColor: 'transparent' },
      card: { backgroundColor: glass, borderColor: line, borderStyle: 'dashed' },
      outlined: { borderStyle: 'solid' },
      faint: { backgroundColor: 'rgba(255,255,255,0.7)' },
      shaded: { shadowColor: shadow, tintColor: ink },
      foreign: { color: '#123456' },
    });
    // Translucent white follows the theme only as text, where it keeps its opacity: `onPrimary` of
    // #142423 gives rgba(20,36,35,0.7).
    expect(StyleSheet.flatten([styles.faint]).color).toBe(
      mode === 'light'
        ? 'rgba(255,255,255,0.7)'
        : `rgba(${[1, 3, 5].map((i) => parseInt(onPrimary.slice(i, i + 2), 16))},0.7)`,
    );
    // Its width of 20 is below the limit of 28 for a dashed stroke.
    expect(styles.badge).not.toHaveProperty('borderStyle');
    // Without a known colour it is registered as it stands, so its border isn't dashed either.
    expect(styles.foreign).not.toHaveProperty('borderStyle');
  }
});

it('knows a colour of the theme in force when a style is made from it', () => {
  applyTheme({ mode: 'light' });
  // The light primary isn't in the table. `buildReverse` leads it back to #2e8b7d, the last row
  // with `primaryText` as `def`, whose background slot is `primary`.
  const late = brandable({ backgroundColor: theme().primary, color: theme().primary });
  applyTheme({ mode: 'dark' });
  expect(late).toEqual({ backgroundColor: theme().primary, color: theme().primaryText });
});

it('keeps the tokens live, also when they are copied while the app loads', () => {
  // Spreading reads the getters and leaves plain hex values, which `brandable` makes live again.
  const copy = brandable({ ...colors });
  expect(colors.white).toBe('#ffffff');

  applyTheme({ mode: 'dark' });
  const { onPrimary, glass, primaryText, primarySoft, secondary } = theme();
  expect(copy).toMatchObject({ white: onPrimary, background: glass, primaryBorder: primarySoft });
  expect(chrome).toMatchObject({ ink: primaryText, accent: secondary });
});

it('converts single colours when they are asked for', () => {
  expect(resolveBrandColor('#C2410C')).toBe('#c2410c');
  applyTheme({ mode: 'light' });
  expect(resolveBrandColor('#C2410C')).toBe(theme().secondary);
  expect(resolveBrandColor('tomato')).toBe('tomato');
});

it('shades a brand colour as the older design shaded its teal', () => {
  expect(deriveBrandShade('#0F766E', '#1D4ED8')).toBe('#1d4ed8');
  // Lightness falls from about 0.26 to 0.19 between the teals, so the brand's falls from 0.48 to
  // 0.41.
  expect(deriveBrandShade('#134e4a', '#1d4ed8')).toBe('#1943b8');
});

it('stops the app in development when the hook would come after the first styles', () => {
  // The isolated registry loads a fresh `legacy`, in which `installed` is still false.
  jest.isolateModules(() => expect(() => jest.requireActual('./tokens')).toThrow('core/theme/install'));
});
