import { readable } from '../../core/theme/engine';
import { typography as shared } from '../student';

export { colors, radius, shadow, spacing } from '../student';

export const typography = { ...shared, numeric: { fontSize: 26, fontWeight: '800' } } as const;

/** These colours have a fixed meaning, so bars, dots and lines use them unchanged in every theme and institute. */
export const STATUS_COLOR = {
  good: '#15803d',
  mid: '#0f766e',
  warn: '#d97706',
  bad: '#dc2626',
  none: '#94a3b8',
} as const;

export type Status = keyof typeof STATUS_COLOR;

export const CHART_PALETTE = {
  navy: '#1d4f8f',
  blue: '#2b7cd3',
  sky: '#4ba3e3',
  green: '#4a9d5f',
  amber: '#e8b23e',
  gray: '#9ba4ae',
  red: '#d9534f',
  teal: '#2e8b7d',
  purple: '#6b5b95',
  olive: '#5b8c3f',
  track: '#e6eaf1',
} as const;

const { navy, amber, sky, red, teal, purple, olive, gray } = CHART_PALETTE;

export const ATTENDANCE_COLOR = { present: navy, late: sky, absent: amber, excused: gray } as const;

export const SERIES_PALETTE = [navy, amber, sky, red, teal, purple, olive, gray] as const;

/** An outline that stands out from the board, which can be as dark or as pale as one of the fixed colours. */
export const edgeOf = (color: string) => readable(color, 3);

export const edgedFill = (color: string) => ({ backgroundColor: color, borderWidth: 1, borderColor: edgeOf(color) });

export const seriesColor = (index: number) => SERIES_PALETTE[index % SERIES_PALETTE.length]!;
