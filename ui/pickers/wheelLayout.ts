import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';

export const ROW_HEIGHT = 48;
/** Two rows above and two below the one in the band. */
export const WHEEL_HEIGHT = 5 * ROW_HEIGHT;
export const BAND_TOP = 2 * ROW_HEIGHT;

/** How a row looks at a distance from the band, counted in rows; farther out nothing changes any more. */
export const FADING = [
  { opacity: 1, scale: 1.15 },
  { opacity: 0.4, scale: 0.82 },
  { opacity: 0.15, scale: 0.7 },
] as const;

export interface WheelScrollerProps {
  ref: Ref<ScrollView>;
  rows: ReactNode[];
  onOffset: (offset: number) => void;
}
