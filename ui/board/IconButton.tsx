import { StyleSheet } from 'react-native';

import { theme } from '../../core/theme/engine';
import { ChalkCircle } from '../chalk';
import { Icon, type IconName } from '../icons';
import { CountBadge } from './CountBadge';
import { Press } from './Press';

interface Props {
  icon: IconName;
  onPress?: () => void;
  size?: number;
  badge?: number | string;
  color?: string;
  accessibilityLabel?: string;
  testID?: string;
}

export function IconButton({ icon, onPress, size = 36, badge, color, accessibilityLabel, testID }: Props) {
  const { ink, surface } = theme();
  const count = typeof badge === 'number' && badge > 9 ? '9+' : badge;
  return (
    <Press
      onPress={onPress}
      hitSlop={6}
      aria-label={accessibilityLabel}
      testID={testID}
      style={[styles.button, { width: size, height: size }]}
    >
      <ChalkCircle size={size} color={ink} opacity={0.45} width={1.4} seed={icon.length} />
      <Icon name={icon} size={18} color={color} />
      <CountBadge count={count} rim={surface} style={styles.badge} />
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  badge: { top: -4, end: -4, height: 16, minWidth: 16 },
});
