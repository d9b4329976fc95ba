import { brandable } from '../../core/theme/legacy';
import { colors as appColors, shadow as appShadow, typography as appTypography } from '../../core/theme/tokens';

export { spacing } from '../../core/theme/tokens';

const ownColors = brandable({
  primaryDark: '#115e59',
  success: '#15803d',
  warning: '#b45309',
  gold: '#e9a91f',
  goldSoft: '#fdf4dc',
  chart: '#0f766e',
  chartSoft: '#ccfbf1',
  chartTrack: '#e6f0ee',
});

const live = Object.getOwnPropertyDescriptors;

/**
 * The app's colours and this kit's own. They are getters that follow the theme, so the property descriptors are copied
 * instead of the current values.
 */
export const colors = Object.defineProperties({}, { ...live(appColors), ...live(ownColors) }) as typeof appColors &
  typeof ownColors;

export const radius = { sm: 8, md: 12, lg: 16, xl: 22, pill: 999 } as const;

export const typography = {
  display: { fontSize: 28, fontWeight: '800' },
  title: { fontSize: 22, fontWeight: '700' },
  heading: appTypography.heading,
  subtitle: { fontSize: 16, fontWeight: '600' },
  body: appTypography.body,
  label: { fontSize: 12, fontWeight: '700' },
  caption: appTypography.caption,
  numeric: { fontSize: 36, fontWeight: '800' },
} as const;

export const shadow = { card: appShadow.card } as const;
