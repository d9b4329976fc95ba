import { assertBrandStyleSheet, brandable } from './legacy';

assertBrandStyleSheet();

/** Each colour is a getter for the current theme's. The hex values only say which one, by the table in `legacy.ts`. */
export const colors = brandable({
  primary: '#0f766e',
  primaryDark: '#134e4a',
  primarySoft: '#f0fdfa',
  primaryBorder: '#99f6e4',
  brandNavy: '#123c36',
  brandNavyLight: '#1f5d54',
  brandGold: '#e9a91f',
  background: '#ffffff',
  surface: '#f8fafc',
  sunken: '#f1f5f9',
  white: '#ffffff',
  text: '#0f172a',
  textMuted: '#64748b',
  textFaint: '#94a3b8',
  border: '#e2e8f0',
  danger: '#dc2626',
  dangerSoft: '#fef2f2',
  dangerBorder: '#fecaca',
  success: '#16a34a',
  successSoft: '#f0fdf4',
  successBorder: '#bbf7d0',
  warning: '#d97706',
  warningSoft: '#fffbeb',
  warningBorder: '#fde68a',
});

export const spacing = { xs: 4, sm: 8, md: 16, lg: 24, xl: 32, xxl: 40 } as const;

export const radius = { sm: 10, md: 14, lg: 22, xl: 30, pill: 999 } as const;

/** `Text` enlarges these sizes by its `TEXT_SCALE`. */
export const typography = {
  display: { fontSize: 28, fontWeight: '700' },
  title: { fontSize: 22, fontWeight: '600' },
  heading: { fontSize: 19, fontWeight: '600' },
  subtitle: { fontSize: 15, fontWeight: '600' },
  body: { fontSize: 15, fontWeight: '400' },
  label: { fontSize: 12, fontWeight: '600' },
  caption: { fontSize: 13, fontWeight: '400' },
  numeric: { fontSize: 32, fontWeight: '700' },
} as const;

/** Chalk casts no shadow: cards lie flat on the board. */
export const shadow = { card: { elevation: 0 }, float: { elevation: 0 } } as const;

export const chrome = brandable({
  glassSurface: '#d5ece7',
  glassBorder: '#3d6e65',
  ink: colors.brandNavy,
  tint: '#eaf4f1',
  accent: colors.brandGold,
});

export const CONTENT_MAX_WIDTH = 640;

export const centeredColumn = { width: '100%', maxWidth: CONTENT_MAX_WIDTH, alignSelf: 'center' } as const;
