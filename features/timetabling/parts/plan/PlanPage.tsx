import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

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
      showsVerticalScrollIndicator={false}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { ...pageContent, gap: spacing.md },
});
