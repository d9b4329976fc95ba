/*
 * Maps a tone to a soft fill and a strong colour, looked up in the current theme at each call.
 * Tones without an entry in the table, such as `neutral`, get the fallback of the function that
 * was asked.
 */
import { theme, type ThemeColors } from '../../core/theme/engine';

export type KitTone = 'pri' | 'sec' | 'acc' | 'ok' | 'bad' | 'warn' | 'neutral';

/** A soft fill, and the strong colour for the strokes, icons and texts on it. */
interface ToneColors {
  bg: string;
  fg: string;
}

type Slot = keyof ThemeColors;

const SLOTS: Partial<Record<KitTone, [bg: Slot, fg: Slot]>> = {
  pri: ['primarySoft', 'primaryText'],
  sec: ['secondarySoft', 'secondaryText'],
  acc: ['accentSoft', 'accent'],
  ok: ['successSoft', 'success'],
  bad: ['dangerSoft', 'danger'],
  warn: ['warningSoft', 'warning'],
};

function colorsOf([bg, fg]: [Slot, Slot]): ToneColors {
  const colors = theme();
  return { bg: colors[bg], fg: colors[fg] };
}

/**
 * `neutral` looks like `pri` here.
 */
export const wellColors = (tone: KitTone = 'pri') => colorsOf(SLOTS[tone] ?? ['primarySoft', 'primaryText']);

/**
 * Both `neutral` and a missing tone give the grey-free lookup of `line` and `ink2`.
 */
export const tagColors = (tone?: KitTone) => colorsOf((tone && SLOTS[tone]) ?? ['line', 'ink2']);
