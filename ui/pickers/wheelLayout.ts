import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';

export const ROW_HEIGHT = 48;
/** Two rows above and two below the one in the band. */
export const WHEEL_HEIGHT = 5 * ROW_HEIGHT;
export const BAND_TOP = 2 * ROW_HEIGHT;

/** The look of a row by its distance from the band, in rows. Rows farther out look like the last entry. */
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
