import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, type ViewStyle } from 'react-native';

import { spacing } from '../../../../ui';
import { pageContent } from '../../../../ui/kit';
import type { PlanBrowser } from './usePlanBrowser';

/** The scrolling page around a plan. Opening a detail of the score, which is at the bottom, scrolls up to its day. */
export function PlanPage({ browser, children }: { browser: PlanBrowser; children: ReactNode }) {
  return (
    <ScrollView
      ref={browser.page}
      style={styles.page}
      contentContainerStyle={styles.content}
      // The day tabs: a lesson can be moved to another day from further down.
      stickyHeaderIndices={[1]}
      showsVerticalScrollIndicator={false}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Browsers only: otherwise the sticky tabs would cover the lesson that the keyboard moves the focus to.
  page: { flex: 1, scrollPaddingTop: 72 } as ViewStyle,
  content: { ...pageContent, gap: spacing.md },
});
