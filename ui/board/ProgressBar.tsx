import { Animated, Easing, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { useGlide } from '../chalk';

interface Props {
  pct: number;
  color?: string;
  track?: string;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

const easing = Easing.out(Easing.cubic);

export function ProgressBar({ pct, color = theme().primary, track = theme().line, height = 7, style }: Props) {
  const target = Number.isFinite(pct) ? Math.min(100, Math.max(0, pct)) : 0;
  const filled = useGlide(target, { duration: 620, easing, from: 0 });
  const width = filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] });
  return (
    <View style={[styles.track, { height, backgroundColor: track }, style]}>
      <Animated.View style={[styles.fill, { width, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { borderRadius: 99, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 99 },
});
