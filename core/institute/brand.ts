import { API_BASE_URL } from '../http/address';
import { deriveBrandShade } from '../theme/legacy';

export type BrandPalette = { base: string; dark: string; soft: string };

export const DORVANTA_PALETTE: BrandPalette = { base: '#134e4a', dark: '#123c36', soft: '#f0fdfa' };

/** The three shades of the older design, derived from an institute's colour. */
export function brandPalette(color?: string | null): BrandPalette {
  const brand = color?.trim().toLowerCase() ?? '';
  if (!/^#[\da-f]{6}$/.test(brand)) return DORVANTA_PALETTE;
  const { base, dark, soft } = DORVANTA_PALETTE;
  return {
    base: deriveBrandShade(base, brand),
    dark: deriveBrandShade(dark, brand),
    soft: deriveBrandShade(soft, brand),
  };
}

export const instituteLogoUrl = (logoPath?: string | null) => (logoPath ? `${API_BASE_URL}${logoPath}` : null);

/** Stands in for a missing logo. */
export const instituteInitial = (name?: string | null) => Array.from(name?.trim() ?? '')[0] ?? '؟';
