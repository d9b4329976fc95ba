import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CONTENT_MAX_WIDTH, spacing } from '../../core/theme/tokens';
import { useIsKeyboardOpen } from '../inputs';

export const HEADER_PILL_HEIGHT = 60;
export const HEADER_TOP_GAP = 4;
export const HEADER_BOTTOM_GAP = 14;

export const TAB_BAR_HEIGHT = 68;

/** What a screen under the floating header leaves free at its top. */
export const useHeaderSpace = () => useSafeAreaInsets().top + HEADER_TOP_GAP + HEADER_PILL_HEIGHT + HEADER_BOTTOM_GAP;

/** How far the tab bar floats above the window's bottom. */
export const useTabBarLift = () => Math.max(useSafeAreaInsets().bottom - 6, 0) + 14;

/** What a screen above the tab bar leaves free at its bottom. The bar is hidden while the keyboard is open. */
export function useTabBarSpace() {
  const space = useTabBarLift() + TAB_BAR_HEIGHT + 8;
  return useIsKeyboardOpen() ? 0 : space;
}

/** The side margin that centres a column of content on a wide window. */
export const useSideInset = () => Math.max(spacing.md, (useWindowDimensions().width - CONTENT_MAX_WIDTH) / 2);

/** How much a phone's font size setting may enlarge the header and the tabs, whose height is fixed. */
export const BAR_FONT_SCALE = 1.1;
