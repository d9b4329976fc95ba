import { Fragment } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context';

import { centeredColumn, spacing } from '../../core/theme/tokens';
import { useOneAtATime } from '../../core/useOneAtATime';
import { PullRefresh } from '../board';
import { FormArea, useKeyboardFocusScroll } from '../inputs';
import { useStrayTapGuard } from '../overlays';

interface Refreshing {
  /** For pull-to-refresh, which shows an indicator until this has ended. */
  onRefresh?: () => Promise<unknown>;
  /** Shows the indicator for another reason. An iPhone moves the page down for it, so an automatic refetch is none. */
  refreshing?: boolean;
}

interface Props extends Omit<ScrollViewProps, 'style'>, Refreshing {
  scroll?: boolean;
  padded?: boolean;
  /** What is chosen on the page counts as unsaved, and its buttons work while the keyboard is open. */
  isForm?: boolean;
  edges?: readonly Edge[];
  /** Of the page's content. */
  style?: StyleProp<ViewStyle>;
}

/** The width and padding of a page's content, for scroll views as well as lists. */
export const pageContent = {
  ...centeredColumn,
  paddingHorizontal: spacing.md,
  paddingTop: spacing.xs,
  paddingBottom: spacing.lg,
} as const;

const ALL_EDGES: readonly Edge[] = ['top', 'right', 'bottom', 'left'];

/**
 * The frame of a page, transparent so that the board behind it shows. The tap guard is for pages that replace each
 * other on one screen, such as a form and its result.
 */
export function Screen(props: Props) {
  const { scroll, padded = true, isForm, edges = ALL_EDGES, style, onRefresh, refreshing, ...rest } = props;
  const Area = isForm ? FormArea : Fragment;
  const content = [padded && styles.padded, style, styles.clear];
  const insets = useSafeAreaInsets();
  const free = (edge: Edge) => (edges.includes(edge) ? insets[edge] : 0);
  return (
    <View
      {...useStrayTapGuard()}
      style={[
        styles.fill,
        {
          paddingTop: free('top'),
          paddingRight: free('right'),
          paddingBottom: free('bottom'),
          paddingLeft: free('left'),
        },
      ]}
    >
      <Area>
        {scroll ? (
          <ScrollingPage
            keyboardShouldPersistTaps={isForm ? 'handled' : undefined}
            {...rest}
            contentContainerStyle={[styles.scrolled, content]}
            onRefresh={onRefresh}
            refreshing={refreshing}
          />
        ) : (
          <View {...rest} style={[styles.fill, content]} />
        )}
      </Area>
    </View>
  );
}

/** A scroll view that keeps the focused input visible and can be refreshed. */
export function ScrollingPage({ onRefresh, refreshing, onScroll, ...rest }: ScrollViewProps & Refreshing) {
  const focusScroll = useKeyboardFocusScroll();
  const [refresh, isRefreshing] = useOneAtATime(async () => onRefresh?.());
  const scrolled: ScrollViewProps['onScroll'] = (event) => {
    focusScroll.onScroll(event);
    onScroll?.(event);
  };
  return (
    <ScrollView
      style={styles.fill}
      showsVerticalScrollIndicator={false}
      refreshControl={onRefresh && <PullRefresh onRefresh={refresh} refreshing={refreshing || isRefreshing} />}
      {...focusScroll}
      {...rest}
      onScroll={scrolled}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  clear: { backgroundColor: 'transparent' },
  // Lets an empty or failed page centre its message.
  scrolled: { flexGrow: 1 },
  padded: { ...pageContent, gap: 14 },
});
