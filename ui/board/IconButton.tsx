import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ChalkCircle } from '../chalk';
import { Icon, type IconName } from '../icons';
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
  const { ink } = theme();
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
      {badge ? <Badge count={badge} /> : null}
    </Press>
  );
}

function Badge({ count }: { count: number | string }) {
  const { danger, surface, onStatus } = theme();
  return (
    <View style={[styles.badge, { backgroundColor: danger, borderColor: surface }]}>
      <Text style={[styles.count, { color: onStatus }]} numberOfLines={1}>
        {typeof count === 'number' && count > 9 ? '9+' : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -4,
    end: -4,
    height: 16,
    minWidth: 16,
    paddingHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 8,
  },
  count: { fontSize: 9, lineHeight: 11, fontWeight: '700' },
});
