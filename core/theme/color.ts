/*
 * Converts colours between hex, RGB and HSL and derives new ones from them: blends, shades,
 * translucent versions and colours that stand out from a background. Functions take and return
 * strings, and go through number triples only to calculate. RGB channels run from 0 to 255, but
 * hue, saturation and lightness from 0 to 1, with hue as a share of a full turn, not in degrees.
 */
import { clamp } from '../clamp';

type Rgb = [red: number, green: number, blue: number];
type Hsl = [hue: number, saturation: number, lightness: number];

/**
 * The "#" may be missing, but the short form that `hexToRgb` reads is refused.
 */
export const isHex = (value: unknown): value is string =>
  typeof value === 'string' && /^#?[0-9a-f]{6}$/i.test(value.trim());

export function hexToRgb(hex: string): Rgb {
  const digits = hex.replace('#', '');
  // Doubles each digit of a short form: "#1af" becomes "11aaff". Digits after the sixth, an
  // opacity, are left unread.
  const full = digits.length <= 4 ? digits.replace(/./g, '$&$&') : digits;
  const channel = (start: number) => parseInt(full.slice(start, start + 2), 16);
  return [channel(0), channel(2), channel(4)];
}

/**
 * Padding keeps two digits per channel: 5 becomes "05".
 */
export const rgbToHex = (...rgb: Rgb) =>
  `#${rgb.map((channel) => clamp(Math.round(channel), 0, 255).toString(16).padStart(2, '0')).join('')}`;

export function hexToHsl(hex: string): Hsl {
  const [r, g, b] = hexToRgb(hex).map((channel) => channel / 255) as Rgb;
  const max = Math.max(r, g, b);
  const min = Math.min(r, g, b);
  const l = (max + min) / 2;
  const d = max - min;
  // A grey has no hue, and the divisions below would be by zero.
  if (d === 0) return [0, 0, l];
  const s = l > 0.5 ? d / (2 - max - min) : d / (max + min);
  // Between red and blue the difference is negative; adding 6 keeps the hue within 0 to 1.
  if (max === r) return [((g - b) / d + (g < b ? 6 : 0)) / 6, s, l];
  if (max === g) return [((b - r) / d + 2) / 6, s, l];
  return [((r - g) / d + 4) / 6, s, l];
}

export function hslToHex(hue: number, saturation: number, lightness: number) {
  // `%` keeps the sign of a negative number, so a hue of -0.25 is turned into 0.75 here.
  const h = ((hue % 1) + 1) % 1;
  const s = clamp(saturation);
  const l = clamp(lightness);
  const q = l < 0.5 ? l * (1 + s) : l + s - l * s;
  const p = 2 * l - q;
  const channel = (offset: number) => {
    const t = (h + offset + 1) % 1;
    if (t < 1 / 6) return 255 * (p + (q - p) * 6 * t);
    if (t < 1 / 2) return 255 * q;
    if (t < 2 / 3) return 255 * (p + (q - p) * (2 / 3 - t) * 6);
    return 255 * p;
  };
  return rgbToHex(channel(1 / 3), channel(0), channel(-1 / 3));
}

/**
 * A share of 0 gives `from`, and 1 gives `to`.
 */
export const mix = (from: string, to: string, share: number) => {
  const end = hexToRgb(to);
  return rgbToHex(...(hexToRgb(from).map((channel, i) => channel + (end[i]! - channel) * share) as Rgb));
};

export const alpha = (hex: string, opacity: number) => `rgba(${hexToRgb(hex).join(',')},${opacity})`;

/** The solid colour that a translucent one, "rgba(…)" or "#rrggbbaa", gives on an opaque background. */
export function compositeColor(ground: string, fill: string) {
  // "#00000080" has an opacity of 128 / 255, so on white it gives "#7f7f7f".
  if (fill.startsWith('#'))
    return mix(ground, fill.slice(0, 7), fill.length > 7 ? parseInt(fill.slice(7), 16) / 255 : 1);
  // "rgb(…)" has no fourth number and counts as opaque.
  const [red = 0, green = 0, blue = 0, opacity = 1] = (fill.match(/[\d.]+/g) ?? []).map(Number);
  return mix(ground, rgbToHex(red, green, blue), opacity);
}

/** Like `alpha`, but also replaces the opacity of a translucent colour. A named colour stays as it is. */
export function withAlpha(color: string, opacity: number) {
  if (color.startsWith('#')) return alpha(color.slice(0, 7), opacity);
  const channels = /^rgba?\(([^)]*)\)$/i.exec(color)?.[1]?.split(',').slice(0, 3);
  return channels ? `rgba(${channels.map((channel) => channel.trim()).join(',')},${opacity})` : color;
}

/**
 * The amounts are added, not multiplied: a hue of 0.5 gives the opposite colour.
 */
export function shift(hex: string, lightness: number, saturation = 0, hue = 0) {
  const [h, s, l] = hexToHsl(hex);
  return hslToHex(h + hue, s + saturation, l + lightness);
}

/** Relative luminance of WCAG 2. */
function luminance(hex: string) {
  const [r, g, b] = hexToRgb(hex).map((channel) => {
    const c = channel / 255;
    return c <= 0.03928 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  }) as Rgb;
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/**
 * Sorting makes the order of the two colours irrelevant. The ratio runs from 1, for equal ones, to
 * 21, for black and white.
 */
export function contrast(a: string, b: string) {
  const [darker, lighter] = [luminance(a), luminance(b)].sort((x, y) => x - y) as [number, number];
  return (lighter + 0.05) / (darker + 0.05);
}

/** Darkens a colour on a light background, or lightens it on a dark one, up to the contrast ratio if possible. */
export function ensureContrast(color: string, ground: string, ratio: number) {
  const step = luminance(ground) > 0.4 ? -0.015 : 0.015;
  const [h, s, start] = hexToHsl(color);
  let result = color;
  let l = start;
  // A colour that has enough contrast already is returned as it was given. The limit ends the
  // search where the ratio can't be reached, and the last colour tried is returned.
  for (let steps = 0; steps < 60 && contrast(result, ground) < ratio; steps++) {
    l = clamp(l + step);
    result = hslToHex(h, s, l);
  }
  return result;
}

/**
 * White wins a tie.
 */
export const bestOn = (ground: string) =>
  contrast('#ffffff', ground) >= contrast('#0d1416', ground) ? '#ffffff' : '#0d1416';
