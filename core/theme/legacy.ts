import { StyleSheet } from 'react-native';

import { hexToHsl, shift, withAlpha } from './color';
import { appliedTheme, theme, type ThemeColors } from './engine';

/** What a style property colours: the same hex colour stands for different theme colours as background and as text. */
type Kind = 'shadow' | 'bg' | 'border' | 'fg' | 'def';
type Slot = keyof ThemeColors;
type Slots = { def: Slot; bg?: Slot; fg?: Slot; border?: Slot };

// The order matters: where rows have the same `def`, `buildReverse` maps its value back to the last of them.
const LEGACY_ROWS: [literals: string, slots: Slots][] = [
  ['#ffffff #fff', { def: 'onPrimary', bg: 'glass', fg: 'onPrimary', border: 'glassLine' }],
  ['#ffffffcc', { def: 'glassLine', bg: 'glassStrong', fg: 'onPrimary', border: 'glassLine' }],
  ['#f8fafc #f5f8ff', { def: 'glassStrong', fg: 'ink', border: 'line' }],
  ['#f1f5f9', { def: 'line', fg: 'ink3', border: 'line' }],
  ['#e6eaf1 #e2e8f0', { def: 'line', fg: 'ink3' }],
  ['#0f172a', { def: 'ink' }],
  ['#64748b', { def: 'ink2' }],
  ['#94a3b8 #9ba4ae', { def: 'ink3', border: 'line' }],
  ['#0f766e', { def: 'primaryText', bg: 'primary' }],
  ['#134e4a #115e59', { def: 'primaryText', bg: 'primaryStrong' }],
  ['#123c36', { def: 'primaryText', bg: 'primary', fg: 'ink' }],
  ['#17473f', { def: 'primaryText', bg: 'primary' }],
  ['#1f5d54', { def: 'primaryText', bg: 'primaryStrong' }],
  ['#2e8b7d', { def: 'primaryText', bg: 'primary' }],
  ['#3d6e65', { def: 'line', fg: 'ink2' }],
  ['#99f6e4 #bfdcd5 #ccfbf1 #d5ece7 #e6f0ee #eaf4f1 #f0fdfa', { def: 'primarySoft', fg: 'primaryText' }],
  ['#dbe4f5', { def: 'accentSoft', fg: 'accent' }],
  ['#e9a91f #e8b23e #d4a017', { def: 'secondary', fg: 'secondaryText' }],
  ['#fdf4dc', { def: 'secondarySoft', fg: 'secondaryText' }],
  ['#2b7cd3 #1d4ed8 #4ba3e3', { def: 'accent' }],
  ['#16a34a #15803d #059669', { def: 'success' }],
  ['#f0fdf4 #dcfce7 #bbf7d0 #86efac', { def: 'successSoft', fg: 'success' }],
  ['#dc2626 #b91c1c #d9534f', { def: 'danger' }],
  ['#fef2f2 #fee2e2 #fecaca #fca5a5', { def: 'dangerSoft', fg: 'danger' }],
  ['#d97706 #b45309 #92400e', { def: 'warning' }],
  ['#fffbeb #fef3c7 #fde68a', { def: 'warningSoft', fg: 'warning' }],
  ['#c2410c', { def: 'secondary' }],
  ['#ecfdf3', { def: 'successSoft', fg: 'success' }],
  ['#fcd34d', { def: 'warningSoft', fg: 'warning' }],
];

const LEGACY_COLORS = new Map(
  LEGACY_ROWS.flatMap(([literals, slots]) => literals.split(' ').map((literal): [string, Slots] => [literal, slots])),
);

const BASE_TEAL = '#0f766e';
const TRANSLUCENT_WHITE = /^rgba\(\s*255\s*,\s*255\s*,\s*255\s*,\s*([\d.]+)\s*\)$/;

const PAGE_ROOT_COLORS = ['#f1f5f9', '#f8fafc', '#ffffff', '#fff'];
const PAGE_ROOT_NAME = /^(screen|container|root|page|safeArea|safe|fill|flex|wrapper|scroll|scrollContent|list)$/i;

function kindOf(property: string): Kind {
  if (/shadow/i.test(property)) return 'shadow';
  if (/background|solid|fill|track|surface|sunken|soft$|^bg$/i.test(property)) return 'bg';
  if (/border|outline|stroke|divider/i.test(property)) return 'border';
  if (/^(color|fg)$|tint|decoration|placeholder|^text/i.test(property)) return 'fg';
  return 'def';
}

/** Maps the theme's colours back to hex colours: a style created under a theme may hold copies of its colours. */
function buildReverse(colors: ThemeColors) {
  const reverse = new Map<string, string>();
  for (const [literal, { def }] of LEGACY_COLORS) reverse.set(colors[def].toLowerCase(), literal);
  for (const [literal, { bg, fg, border }] of LEGACY_COLORS) {
    for (const slot of [bg, fg, border]) {
      const value = slot && colors[slot].toLowerCase();
      if (value && !reverse.has(value)) reverse.set(value, literal);
    }
  }
  return reverse;
}

const reverseMaps = new WeakMap<ThemeColors, Map<string, string>>();

function literalOf(value: string, colors: ThemeColors) {
  const reverse = reverseMaps.get(colors) ?? buildReverse(colors);
  reverseMaps.set(colors, reverse);
  return reverse.get(value);
}

function legacyOf(value: unknown) {
  if (typeof value !== 'string') return undefined;
  const text = value.toLowerCase();
  if (LEGACY_COLORS.has(text) || TRANSLUCENT_WHITE.test(text)) return text;
  const colors = appliedTheme();
  return colors ? literalOf(text, colors) : undefined;
}

function resolve(literal: string, kind: Kind) {
  if (kind === 'shadow') return theme().shadow;
  const colors = appliedTheme();
  if (!colors) return literal;
  const slots = LEGACY_COLORS.get(literal);
  if (slots) return colors[slots[kind] ?? slots.def];
  const opacity = TRANSLUCENT_WHITE.exec(literal)?.[1];
  return kind === 'fg' ? withAlpha(colors.onPrimary, Number(opacity)) : literal;
}

type PlainRecord = Record<string, unknown>;

const isPlainRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** Whether a style is a whole page's, whose background turns transparent to show the board behind it. */
function isPageRoot(style: PlainRecord, name = '') {
  const ground = legacyOf(style.backgroundColor);
  return (
    ground !== undefined &&
    PAGE_ROOT_COLORS.includes(ground) &&
    (PAGE_ROOT_NAME.test(name) || style.flex === 1 || style.flexGrow === 1) &&
    [style.borderRadius, style.borderWidth, style.borderTopLeftRadius].every((value) => value === undefined)
  );
}

/** A bordered, rounded box gets a dashed stroke; dots and small badges would lose their shape to it. */
function isChalkBox({ borderStyle, borderWidth, borderRadius, width, height }: PlainRecord) {
  const isSmall = (size: unknown) => typeof size === 'number' && size < 28;
  const hasBorder = typeof borderWidth === 'number' && borderWidth > 0;
  return borderStyle === undefined && hasBorder && borderRadius !== undefined && !isSmall(width) && !isSmall(height);
}

const hasBrandColor = (style: unknown): style is PlainRecord =>
  isPlainRecord(style) && Object.values(style).some((value) => legacyOf(value) !== undefined);

/** Copies a style with a getter in place of each hex colour, for the current theme's colour of that property. */
export function brandable<T>(value: T, name?: string): T {
  if (Array.isArray(value)) return value.map((item) => brandable(item)) as T;
  if (!isPlainRecord(value)) return value;

  const pageRoot = isPageRoot(value, name);
  const copy: PlainRecord = {};
  for (const [property, content] of Object.entries(value)) {
    const literal = legacyOf(content);
    if (literal === undefined) {
      copy[property] = brandable(content);
    } else if (pageRoot && property === 'backgroundColor') {
      defineLive(copy, property, () => (appliedTheme() ? 'transparent' : literal));
    } else {
      const kind = kindOf(property);
      defineLive(copy, property, () => resolve(literal, kind));
    }
  }
  if (isChalkBox(value)) copy.borderStyle = 'dashed';
  return copy as T;
}

const defineLive = (record: PlainRecord, property: string, get: () => string) =>
  Object.defineProperty(record, property, { get, enumerable: true, configurable: true });

let installed = false;

/**
 * Patches `StyleSheet.create` so that the hex colours of `LEGACY_ROWS` follow the theme in all styles. Styles that hold
 * one aren't registered with the platform, which would read their colours once and keep them.
 */
export function installBrandStyleSheet() {
  if (installed) return;
  installed = true;
  const register = StyleSheet.create;
  const create = (styles: PlainRecord) => {
    const fixed: Parameters<typeof register>[0] = {};
    const live: PlainRecord = {};
    for (const [name, style] of Object.entries(styles)) {
      if (hasBrandColor(style)) live[name] = brandable(style, name);
      else Object.assign(fixed, { [name]: style });
    }
    return { ...register(fixed), ...live };
  };
  Object.assign(StyleSheet, { create });
}

/** For modules that every component imports: a style created before the patch would never follow the theme. */
export function assertBrandStyleSheet() {
  if (__DEV__ && !installed) throw new Error('core/theme/install must be the first import of the entry');
}

export function resolveBrandColor(color: string) {
  const literal = legacyOf(color);
  return literal === undefined ? color : resolve(literal, 'def');
}

/** The brand colour, as much lighter or darker as the given shade is against the base teal. */
export function deriveBrandShade(shade: string, brandColor: string) {
  if (shade.toLowerCase() === BASE_TEAL) return brandColor.toLowerCase();
  return shift(brandColor, hexToHsl(shade)[2] - hexToHsl(BASE_TEAL)[2]);
}
