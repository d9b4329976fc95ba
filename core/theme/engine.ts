import { memoize } from '../memoize';
import { compositeColor, ensureContrast, hexToHsl } from './color';
import {
  BASE,
  type BrandPalette,
  build,
  DEFAULT_PALETTE,
  paletteFromBrand,
  type ThemeColors,
  type ThemeMode,
} from './looks';

export {
  type BrandPalette,
  CHALK,
  DEFAULT_PALETTE,
  MARKER,
  paletteFromBrand,
  type ThemeColors,
  type ThemeMode,
} from './looks';

type EngineState = {
  palette: BrandPalette;
  mode: ThemeMode;
  glass: number;
  colors: ThemeColors | null;
  key: string;
};

const START: EngineState = {
  palette: DEFAULT_PALETTE,
  mode: 'light',
  glass: 0.6,
  colors: null,
  key: 'dorvanta',
};

let state = START;

export const theme = () => state.colors ?? BASE.dark;
export const themeMode = () => state.mode;
export const themePalette = () => state.palette;
export const activeBrandKey = () => state.key;

/** The applied colours, or null until the first `applyTheme`. */
export const appliedTheme = () => state.colors;

/** Whether the brand's hue, from pink over red to yellow, could be taken for the colour of danger or of a warning. */
export function isBrandAlarming() {
  const [hue] = hexToHsl(theme().primary);
  return hue > 0.9 || hue < 0.17;
}

type ThemeInput = { palette?: BrandPalette | null; mode?: ThemeMode | null; glass?: number | null };

/** Applies a theme and returns its key. The object of colours is replaced only when the key changes. */
export function applyTheme(input: ThemeInput) {
  const palette = input.palette ?? state.palette;
  const mode = input.mode ?? state.mode;
  const glass = input.glass ?? state.glass;
  const key = [palette.primary, palette.secondary, palette.accent, mode, glass].join('|');
  if (!state.colors || key !== state.key) state = { palette, mode, glass, key, colors: build(palette, mode) };
  return key;
}

export const applyBrandColor = (brandColor: string | null | undefined) =>
  applyTheme({ palette: paletteFromBrand(brandColor) });

export function resetTheme() {
  state = START;
}

/** Adjusts a colour until it has the contrast ratio for text on the current surface. */
export const readable = (color: string, ratio = 4.5) => ensureContrast(color, theme().surface, ratio);

/** The same for text on a translucent fill, whether that lies on the page or on a sheet. */
export function readableOn(fill: string, color: string, ratio = 4.5) {
  const { bg, surface } = theme();
  return readableOnBoth(bg, surface, fill, color, ratio);
}

/** The secondary colour, adjusted to stand out on a fill of the primary one: the two are about equally bright. */
export const secondaryOnPrimary = () => readableOn(theme().primary, theme().secondary, 3);

const readableOnBoth = memoize((page: string, sheet: string, fill: string, color: string, ratio: number) =>
  [page, sheet].reduce((text, ground) => ensureContrast(text, compositeColor(ground, fill), ratio), color),
);
