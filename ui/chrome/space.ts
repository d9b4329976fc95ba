import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CONTENT_MAX_WIDTH, spacing } from '../../core/theme/tokens';
import { useIsKeyboardOpen, useIsLowWindow } from '../inputs';

export const HEADER_PILL_HEIGHT = 60;
export const HEADER_TOP_GAP = 4;
export const HEADER_BOTTOM_GAP = 14;

export const TAB_BAR_HEIGHT = 68;

/** What a screen under the floating header leaves free at its top. */
export const useHeaderSpace = () => useSafeAreaInsets().top + HEADER_TOP_GAP + HEADER_PILL_HEIGHT + HEADER_BOTTOM_GAP;

/** How far the tab bar floats above the window's bottom. */
export const useTabBarLift = () => Math.max(useSafeAreaInsets().bottom - 6, 0) + 14;

/** A tab's route with its nested navigation state. */
export type OpenTab = { state?: { index?: number; routes: OpenTab[] } };

const isBeyondFirst = ({ state }: OpenTab): boolean =>
  !!state && (!!state.index || state.routes.some((route) => isBeyondFirst(route)));

/**
 * The tab bar is hidden while the keyboard is open. In a low window it is also hidden beyond a tab's first screen: the
 * back button leads there.
 */
export function useIsTabBarAway(tab: OpenTab = {}) {
  const isLow = useIsLowWindow();
  return useIsKeyboardOpen() || (isLow && isBeyondFirst(tab));
}

/** What a screen above the tab bar leaves free at its bottom. */
export function useTabBarSpace(tab?: OpenTab) {
  const space = useTabBarLift() + TAB_BAR_HEIGHT + 8;
  return useIsTabBarAway(tab) ? 0 : space;
}

/** The side margin that centres a column of content on a wide window. */
export const useSideInset = () => Math.max(spacing.md, (useWindowDimensions().width - CONTENT_MAX_WIDTH) / 2);

/** How much a phone's font size setting may enlarge the header and the tabs, whose height is fixed. */
export const BAR_FONT_SCALE = 1.1;
