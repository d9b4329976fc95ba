/**
 * Subsets of the same fonts, because the first screen waits for them, often on a poor line. The page preloads them from
 * these addresses.
 */
export const FONT_ASSETS = {
  IBMPlexSansArabic_400Regular: '/fonts/DorvantaText-400Regular.e04c4cb5.woff2',
  IBMPlexSansArabic_500Medium: '/fonts/DorvantaText-500Medium.7d1662b5.woff2',
  IBMPlexSansArabic_600SemiBold: '/fonts/DorvantaText-600SemiBold.cd3379fa.woff2',
  IBMPlexSansArabic_700Bold: '/fonts/DorvantaText-700Bold.418b726f.woff2',
};
