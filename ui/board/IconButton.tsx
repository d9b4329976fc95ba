/*
 * Draws an icon in a chalk ring as a single pressable, with an optional count at its upper corner.
 * `size` sets the ring and the box around it, while the icon stays at 18. The ring's seed is the
 * length of the icon's name, so an icon gets the same seed at each render. `onPress` and `testID`
 * travel to `Press` in the rest props.
 */
import { StyleSheet } from 'react-native';

import { ltr } from '../../core/text/arabic';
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
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
}

export function IconButton({ icon, size = 36, badge, color, disabled, accessibilityLabel, ...press }: Props) {
  const { ink, surface } = theme();
  // Shortens numbers only: 9 stays 9, 10 becomes 9+, and a string such as "12" goes through
  // unchanged.
  const count = typeof badge === 'number' && badge > 9 ? ltr('9+') : badge;
  return (
    <Press
      {...press}
      disabled={disabled}
      hitSlop={6}
      aria-label={accessibilityLabel}
      style={[styles.button, { width: size, height: size }, disabled && styles.disabled]}
    >
      <ChalkCircle size={size} color={ink} opacity={0.45} width={1.4} seed={icon.length} />
      <Icon name={icon} size={18} color={color} />
      <CountBadge count={count} rim={surface} style={styles.badge} />
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  badge: { top: -4, end: -4, minHeight: 16, minWidth: 16 },
});
