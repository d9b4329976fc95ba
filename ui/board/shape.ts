import type { ViewStyle } from 'react-native';

/** Corner radii of the kit. */
export const R = { sm: 8, md: 12, lg: 16, xl: 20, pill: 999 } as const;

/** Nothing on a board casts a shadow. */
export const glassShadow = (_strong?: boolean): ViewStyle => ({});
