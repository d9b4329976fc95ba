/*
 * Turns a brand colour into a palette of three colours, and a palette into the full set of theme
 * colours for a light or a dark look. `paletteFromBrand` cleans or replaces the input, then
 * `build` passes the palette to `whiteboard` or `board`. Both fix the lightness of the brand's
 * colours first and then correct them for contrast, so that text stays readable whatever the
 * brand. Nothing here keeps changing state.
 */
import { clamp } from '../clamp';
import { alpha, ensureContrast, hexToHsl, hexToRgb, hslToHex, isHex, mix, shift } from './color';

export type ThemeMode = 'light' | 'dark';

export type BrandPalette = { primary: string; secondary: string; accent: string };

/** The palette of an institute without a colour of its own. */
export const DEFAULT_PALETTE: BrandPalette = { primary: '#0d7369', secondary: '#e8833a', accent: '#2f6fd0' };

export const MARKER = '#1d2226';
export const CHALK = '#f1eee4';

/** A grey has no hue, which counts as 0, red: brand colours derived from it would look like errors. */
function isGrey(color: string): boolean {
  const channels = hexToRgb(color.trim());
  // For example, #f4f6f2 has a spread of 4 and counts as grey, while #0d7369 has one of 102.
  return Math.max(...channels) - Math.min(...channels) < 20;
}

/**
 * Gives the `DEFAULT_PALETTE` object itself for a missing, unreadable or grey colour, and then
 * ignores `extra` too.
 */
export function paletteFromBrand(
  brandColor: string | null | undefined,
  extra: { secondary?: string | null; accent?: string | null } = {},
): BrandPalette {
  if (!isHex(brandColor) || isGrey(brandColor)) return DEFAULT_PALETTE;
  const primary = `#${brandColor.trim().replace('#', '').toLowerCase()}`;
  // An extra colour that isn't a hex value is derived instead. The secondary one moves 0.09 round
  // the hue circle and the accent half of it: #0d7369 gives #1867a5 and #871823.
  return {
    primary,
    secondary: isHex(extra.secondary) ? extra.secondary.toLowerCase() : shift(primary, 0.12, -0.05, 0.09),
    accent: isHex(extra.accent) ? extra.accent.toLowerCase() : shift(primary, 0.06, -0.1, -0.5),
  };
}

/** The light look: a white board written on with dark marker ink. */
export function whiteboard(palette: BrandPalette) {
  const bg = '#f4f6f6';
  // Measured on the page, which is slightly darker than the white surface, so dark text that
  // passes here has more contrast on the surface.
  const status = (color: string) => ensureContrast(color, bg, 4.8);
  // Keeps the hue but evens out the strength, so that pale and dark brands both look like marker
  // ink. #0d7369 is lifted to a lightness of 0.4, then darkened by `status` to #0e796f, about
  // 0.26.
  const marker = (color: string) => {
    const [h, s] = hexToHsl(color);
    return status(hslToHex(h, clamp(s, 0.55, 0.85), 0.4));
  };
  const primary = marker(palette.primary);
  const secondary = marker(palette.secondary);
  const accent = marker(palette.accent);
  const success = status('#1f8a4c');
  const danger = status('#d0312d');
  const warning = status('#9a6408');

  // White works as text on `primary` and `secondary`, because contrast is the same both ways and
  // these have at least 4.8 even on the greyer page.
  return {
    bg,
    surface: '#ffffff',
    glass: '#ffffff',
    glassStrong: '#ffffff',
    glassLine: alpha(MARKER, 0.3),
    line: alpha(MARKER, 0.13),
    ink: MARKER,
    ink2: ensureContrast('#454c52', '#ffffff', 7),
    ink3: ensureContrast('#666d74', bg, 4.7),
    primary,
    primaryStrong: shift(primary, -0.08),
    primarySoft: alpha(primary, 0.1),
    primaryText: primary,
    onPrimary: '#ffffff',
    secondary,
    secondarySoft: alpha(secondary, 0.12),
    secondaryText: secondary,
    onSecondary: '#ffffff',
    accent,
    accentSoft: alpha(accent, 0.1),
    aurora1: alpha(MARKER, 0.035),
    aurora2: alpha(primary, 0.05),
    aurora3: alpha(accent, 0.04),
    success,
    successSoft: alpha(success, 0.12),
    danger,
    dangerSoft: alpha(danger, 0.1),
    warning,
    warningSoft: alpha(warning, 0.12),
    onStatus: '#ffffff',
    scrim: 'rgba(20,24,28,0.35)',
    shadow: '#0f1c1e',
  };
}

/** A theme's colours, named by use. The object never changes: another theme is another object. */
export type ThemeColors = Readonly<ReturnType<typeof whiteboard>>;

/** The dark look: a chalkboard tinted with the brand's hue, written on with chalk. */
export function board(palette: BrandPalette): ThemeColors {
  const [hue, saturation] = hexToHsl(palette.primary);
  // Half the brand's saturation, within limits: the default's 0.8 would give 0.4 and is held at
  // 0.3, so the board stays muted.
  const slate = (lightness: number) => hslToHex(hue, clamp(saturation * 0.5, 0.12, 0.3), lightness);
  const bg = slate(0.215);
  const surface = slate(0.26);
  // Measured on the surface, which is lighter than the page here, so pale text has more contrast
  // on the page.
  const status = (color: string) => ensureContrast(color, surface, 4.8);
  // The counterpart of `marker`, with a lightness for each colour. The default primary goes from a
  // saturation of 0.8 to 0.7 and a lightness of 0.72, which gives #86eae0.
  const chalk = (color: string, lightness: number) => {
    const [h, s] = hexToHsl(color);
    return status(hslToHex(h, clamp(s, 0.4, 0.7), lightness));
  };
  // Fills are pale in this look, so the text on them is a very dark slate instead of white.
  const onPrimary = slate(0.11);
  const primary = chalk(palette.primary, 0.72);
  const secondary = chalk(palette.secondary, 0.74);
  const accent = chalk(palette.accent, 0.76);
  const success = status('#9fe3ae');
  const danger = status('#ff9a90');
  const warning = status('#f6d77a');

  return {
    bg,
    surface,
    glass: mix(bg, CHALK, 0.05),
    glassStrong: slate(0.245),
    glassLine: alpha(CHALK, 0.28),
    line: alpha(CHALK, 0.16),
    ink: CHALK,
    ink2: ensureContrast(mix(CHALK, bg, 0.16), surface, 7),
    ink3: ensureContrast(mix(CHALK, bg, 0.3), surface, 4.6),
    primary,
    primaryStrong: shift(primary, -0.08),
    primarySoft: alpha(primary, 0.16),
    primaryText: primary,
    onPrimary,
    secondary,
    secondarySoft: alpha(secondary, 0.16),
    secondaryText: secondary,
    onSecondary: onPrimary,
    accent,
    accentSoft: alpha(accent, 0.16),
    aurora1: alpha(CHALK, 0.1),
    aurora2: alpha(CHALK, 0.07),
    aurora3: alpha(primary, 0.09),
    success,
    successSoft: alpha(success, 0.16),
    danger,
    dangerSoft: alpha(danger, 0.16),
    warning,
    warningSoft: alpha(warning, 0.16),
    onStatus: onPrimary,
    scrim: 'rgba(0,0,0,0.45)',
    shadow: '#000000',
  };
}

export const build = (palette: BrandPalette, mode?: ThemeMode): ThemeColors =>
  mode === 'dark' ? board(palette) : whiteboard(palette);

/**
 * Computed while the module loads, so the constants that both looks read must be declared above.
 * The engine falls back to `dark` until a theme is applied.
 */
export const BASE: Record<ThemeMode, ThemeColors> = {
  light: whiteboard(DEFAULT_PALETTE),
  dark: board(DEFAULT_PALETTE),
};
