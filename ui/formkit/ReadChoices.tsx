import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { DButton } from '../board';

export interface ChoicesRead {
  loading?: boolean;
  /** Why the choices could not be read. */
  error?: string | null;
  onRetry?: () => void;
}

/** Shows a field's options once they are loaded. If loading fails, it can be retried without leaving the form. */
export function ReadChoices({ loading, error, onRetry, children }: ChoicesRead & { children: ReactNode }) {
  if (loading) return <Text style={styles.note}>...جارٍ التحميل</Text>;
  if (!error) return children;
  return (
    <View role="alert" style={styles.failed}>
      <Text style={styles.error}>{error}</Text>
      {onRetry && <DButton label="إعادة المحاولة" icon="refresh" variant="ghost" small onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.caption, color: colors.textMuted },
  failed: { alignItems: 'flex-start', gap: spacing.sm },
  error: { ...typography.body, color: colors.danger },
});
