import { Animated, Easing, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { useGlide } from '../chalk';
import { clampPercent } from './percent';

interface Props {
  pct: number;
  color?: string;
  track?: string;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

const easing = Easing.out(Easing.cubic);

export function ProgressBar({ pct, color = theme().primary, track = theme().line, height = 7, style }: Props) {
  const filled = useGlide(clampPercent(pct), { duration: 620, easing, from: 0 });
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
