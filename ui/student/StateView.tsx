/*
 * Fills the place of missing content with a dot, a title and, where given, a message and buttons.
 * The tone picks the dot's colours and makes an error an alert for screen readers. Retry and
 * action are independent of each other, so both, one or neither may appear.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { tagColors } from '../board';
import { Icon } from '../icons';
import { Button } from '../kit';
import { spacing, typography } from './tokens';

export { LoadingView as Loading } from '../kit';

interface Props {
  title: string;
  message?: string;
  tone?: 'muted' | 'error';
  /**
   * Together with the error tone this also puts the cloud icon into the dot, which otherwise stays
   * empty. It is called without the press event.
   */
  onRetry?: () => void;
  /** What can be done about it. */
  action?: { label: string; onPress: () => void };
}

/** Shown instead of content that is empty or couldn't be loaded. */
export function StateView({ title, message, tone = 'muted', onRetry, action }: Props) {
  const { ink, ink2 } = theme();
  const { bg, fg } = tagColors(tone === 'error' ? 'bad' : 'pri');
  return (
    <View role={tone === 'error' ? 'alert' : undefined} style={styles.column}>
      <View style={[styles.dot, { backgroundColor: bg, borderColor: bg }]}>
        {tone === 'error' && onRetry && <Icon name="cloudOff" size={24} color={fg} />}
      </View>
      <Text style={[styles.title, { color: ink }]}>{title}</Text>
      {!!message && <Text style={[styles.message, { color: ink2 }]}>{message}</Text>}
      {onRetry && (
        <View style={styles.retry}>
          <Button label="إعادة المحاولة" variant="secondary" onPress={() => onRetry()} />
        </View>
      )}
      {action && (
        <View style={styles.retry}>
          <Button label={action.label} variant="secondary" onPress={() => action.onPress()} />
        </View>
      )}
    </View>
  );
}

/**
 * The column grows to centre its content in the free height, and a radius of 22 makes the dot of
 * 44 a circle.
 */
const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm, padding: spacing.lg },
  dot: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 22,
  },
  title: { ...typography.subtitle, textAlign: 'center' },
  message: { ...typography.caption, lineHeight: 20, textAlign: 'center' },
  retry: { alignSelf: 'stretch' },
});
