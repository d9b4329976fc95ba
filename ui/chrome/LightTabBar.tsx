import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, View } from 'react-native';

import { boardKit } from '../chalk';
import { useIsKeyboardOpen } from '../inputs';
import { ChalkTray } from './ChalkTray';
import { PenBar } from './PenBar';
import { useTabBarLift } from './space';
import { Tab } from './Tab';
import { tabIcon, type TabIcon } from './tabIcons';

type Props = Pick<BottomTabBarProps, 'state' | 'descriptors' | 'navigation'> & {
  /** By route name. */
  icons: Partial<Record<string, TabIcon>>;
};

/** The floating tabs: written on a wooden tray under the chalkboard, on a marker pen under the white one. */
export function LightTabBar({ state, descriptors, navigation, icons }: Props) {
  const lift = useTabBarLift();
  if (useIsKeyboardOpen()) return null;

  const Bar = boardKit().marker ? PenBar : ChalkTray;
  return (
    <View style={[styles.band, { bottom: lift }]} role="tablist">
      <Bar>
        {state.routes.map((route, index) => {
          const options = descriptors[route.key]?.options ?? {};
          const selected = index === state.index;
          const { title = route.name, tabBarLabel, tabBarAccessibilityLabel } = options;
          const label = typeof tabBarLabel === 'string' ? tabBarLabel : title;

          const open = () => {
            const { defaultPrevented } = navigation.emit({
              type: 'tabPress',
              target: route.key,
              canPreventDefault: true,
            });
            if (!selected && !defaultPrevented) navigation.navigate(route.name, route.params);
          };
          return (
            <Tab
              key={route.key}
              label={label}
              accessibilityLabel={tabBarAccessibilityLabel ?? label}
              icon={tabIcon(icons[route.name])}
              badge={options.tabBarBadge}
              selected={selected}
              testID={options.tabBarButtonTestID}
              onPress={open}
              onLongPress={() => navigation.emit({ type: 'tabLongPress', target: route.key })}
            />
          );
        })}
      </Bar>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', start: 12, end: 12, pointerEvents: 'box-none' },
});
