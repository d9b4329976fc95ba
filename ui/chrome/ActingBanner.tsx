/*
 * Shows a one-line banner in the theme's secondary colour, with an icon, a label and a button that
 * calls `onAction`. It keeps no state: whoever renders it supplies both texts and decides when it
 * appears.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { Icon } from '../icons';

interface Props {
  label: string;
  actionLabel: string;
  /**
   * Pressing the button does nothing beyond this call, so the caller must also stop rendering the
   * banner.
   */
  onAction: () => void;
  /**
   * Goes to the button, not to the banner around it.
   */
  testID?: string;
}

/** Reminds someone who acts for another person that they do, and lets them stop. */
export function ActingBanner({ label, actionLabel, onAction, testID }: Props) {
  const { secondary, onSecondary } = theme();
  return (
    <View style={[styles.banner, { backgroundColor: secondary }]}>
      <Icon name="swap" size={15} color={onSecondary} />
      <Text style={[styles.label, { color: onSecondary }]} numberOfLines={1}>
        {label}
      </Text>
      <Press hitSlop={8} style={styles.button} onPress={onAction} testID={testID}>
        <Text style={[styles.action, { color: onSecondary }]}>{actionLabel}</Text>
      </Press>
    </View>
  );
}

/**
 * `label` takes the free width and is cut to one line, so a long text doesn't push the button out
 * of the row.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 22,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 14,
  },
  label: { flex: 1, fontSize: 12, fontWeight: '600' },
  button: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 8, backgroundColor: 'rgba(0,0,0,0.14)' },
  action: { fontSize: 12, fontWeight: '700' },
});
