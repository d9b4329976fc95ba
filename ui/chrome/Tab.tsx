import { memo, useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { CountBadge, Press } from '../board';
import { boardKit, useReducedMotion } from '../chalk';
import { Icon, type IconName } from '../icons';
import { BAR_FONT_SCALE } from './space';

interface Props {
  /** The route's key, passed to `onPress` and `onLongPress`. */
  route: string;
  label: string;
  accessibilityLabel: string;
  icon: IconName;
  badge?: string | number;
  selected: boolean;
  testID?: string;
  /** Pass stable functions, or every tab re-renders whenever a screen opens. */
  onPress: (route: string) => void;
  onLongPress: (route: string) => void;
}

export const Tab = memo(function Tab(props: Props) {
  const { route, label, accessibilityLabel, icon, badge, selected, testID, onPress, onLongPress } = props;
  const { marker, frame, frameInk, frameInkActive } = boardKit();
  const activeColor = marker ? theme().primary : frameInkActive;
  const color = selected ? activeColor : frameInk;
  return (
    <Press
      role="tab"
      aria-selected={selected}
      aria-label={accessibilityLabel}
      onPress={() => onPress(route)}
      onLongPress={() => onLongPress(route)}
      testID={testID}
      style={styles.tab}
    >
      <Indicator shown={selected} />
      <View>
        <Icon name={icon} size={24} color={color} />
        <CountBadge count={badge} rim={frame[1]} style={styles.badge} />
      </View>
      <Text style={[styles.label, { color }]} numberOfLines={1} maxFontSizeMultiplier={BAR_FONT_SCALE}>
        {label}
      </Text>
    </Press>
  );
});

/** A stick of chalk lying over the open tab, or a line of ink under it. */
function Indicator({ shown }: { shown: boolean }) {
  const focus = useFocusValue(shown);
  const { marker, tool } = boardKit();
  return (
    <Animated.View
      style={[
        marker ? styles.inkLine : [styles.chalkStick, { boxShadow: `0px 0px 5px ${alpha(tool, 0.7)}` }],
        {
          backgroundColor: tool,
          opacity: focus,
          transform: [
            { rotate: '-4deg' },
            { scaleX: focus.interpolate({ inputRange: [0, 1], outputRange: [0.3, 1] }) },
          ],
        },
      ]}
    />
  );
}

/** Springs to 1 while the tab is open and back to 0. */
function useFocusValue(open: boolean) {
  const reducedMotion = useReducedMotion();
  const [value] = useState(() => new Animated.Value(open ? 1 : 0));
  useEffect(() => {
    const toValue = open ? 1 : 0;
    if (reducedMotion) return value.setValue(toValue);
    const spring = Animated.spring(value, {
      toValue,
      friction: 7,
      tension: 90,
      useNativeDriver: Platform.OS !== 'web',
    });
    spring.start();
    return () => spring.stop();
  }, [open, reducedMotion, value]);
  return value;
}

const styles = StyleSheet.create({
  // As wide as its word needs: in equal tabs, a long word would run into the next one on a narrow phone.
  tab: { flexGrow: 1, flexShrink: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { fontSize: 12, lineHeight: 16, fontWeight: '600', textAlign: 'center' },
  inkLine: { position: 'absolute', bottom: 2, width: 24, height: 3, borderRadius: 2, pointerEvents: 'none' },
  chalkStick: { position: 'absolute', top: 0, width: 26, height: 6, borderRadius: 3, pointerEvents: 'none' },
  badge: { top: -5, end: -10, minHeight: 17, minWidth: 17 },
});
