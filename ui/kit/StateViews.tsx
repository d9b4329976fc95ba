/*
 * Full-area replacements for a page's content while it is empty, failed or loading. They share one
 * column that grows and centres itself, which needs a parent with height to spare, such as the
 * growing content of a scrolling `Screen`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { DButton, Well } from '../board';
import type { IconName } from '../icons';

interface EmptyStateProps {
  title: string;
  /**
   * Left out when empty, so that no blank line takes up a gap.
   */
  description?: string;
  icon?: IconName;
}

export function EmptyState({ title, description, icon = 'info' }: EmptyStateProps) {
  const { ink2, ink3 } = theme();
  return (
    <View style={styles.column}>
      <Well icon={icon} size={46} />
      <Text style={[styles.title, { color: ink2 }]}>{title}</Text>
      {description ? <Text style={[styles.description, { color: ink3 }]}>{description}</Text> : null}
    </View>
  );
}

interface ErrorViewProps {
  message: string;
  /**
   * Without it there is no retry button. It is called with no arguments, so the press event never
   * reaches it.
   */
  onRetry?: () => void;
  /** For a message that is no error: screen readers then don't announce it as an alert. */
  isNotice?: boolean;
}

/**
 * `isNotice` only removes the alert role; the icon and its `bad` tone stay the same.
 */
export function ErrorView({ message, onRetry, isNotice }: ErrorViewProps) {
  return (
    <View style={styles.column} role={isNotice ? undefined : 'alert'}>
      <Well icon="alert" tone="bad" size={46} />
      <Text style={[styles.message, { color: theme().ink2 }]}>{message}</Text>
      {onRetry && <DButton label="إعادة المحاولة" icon="refresh" variant="ghost" small onPress={() => onRetry()} />}
    </View>
  );
}

/**
 * Has no visible text, so the label on the spinner is what a screen reader can read out.
 */
export function LoadingView() {
  return (
    <View style={styles.column}>
      <ActivityIndicator size="large" color={theme().primaryText} aria-label="جارٍ التحميل" />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 10, padding: 24 },
  title: { fontSize: 14, fontWeight: '600', textAlign: 'center' },
  description: { fontSize: 13, textAlign: 'center' },
  message: { fontSize: 14, textAlign: 'center' },
});
