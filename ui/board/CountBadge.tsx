import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

interface Props {
  count?: number | string;
  /** The background colour. A border in it separates the badge from the icon. */
  rim: string;
  style: StyleProp<ViewStyle>;
}

/** A number on the corner of an icon; renders nothing when there is nothing to count. */
export function CountBadge({ count, rim, style }: Props) {
  if (!count) return null;
  const { danger, onStatus } = theme();
  return (
    <View style={[styles.badge, { backgroundColor: danger, borderColor: rim }, style]}>
      <Text style={[styles.count, { color: onStatus }]} numberOfLines={1}>
        {count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    paddingHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 9,
  },
  count: { fontSize: 9, lineHeight: 11, fontWeight: '700' },
});
