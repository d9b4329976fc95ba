import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { spacing } from '../../../core/theme/tokens';
import { useScreenFocus } from '../../../ui/chrome/useScreenFocus';
import { Screen } from '../../../ui/kit';
import { KeyboardAwareScreen } from '../../../ui/inputs';

/** A narrow column in the centre of the screen. `space` is the padding above and below it. */
export function CentredPage({ space = spacing.md, children }: { space?: number; children: ReactNode }) {
  // The screens before and after signing in stand in no frame that would do it.
  useScreenFocus(true);
  return (
    <Screen padded={false}>
      <KeyboardAwareScreen
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.column, { paddingVertical: space }]}
      >
        {children}
      </KeyboardAwareScreen>
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: spacing.lg,
    width: '100%',
    maxWidth: 460,
    alignSelf: 'center',
    paddingHorizontal: spacing.md,
  },
});
