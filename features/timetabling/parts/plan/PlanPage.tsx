import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { spacing } from '../../../../ui';
import { pageContent } from '../../../../ui/kit';
import type { PlanBrowser } from './usePlanBrowser';

/** Scrolls; who goes to a fault of the plan from its foot is brought up to the day that it is on. */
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
