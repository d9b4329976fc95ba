/*
 * Draws the bottom tabs from the state and descriptors that React Navigation hands to a custom tab
 * bar. Each tab reports its route's key to one of two shared callbacks, which emit the navigator's
 * events, and a press then opens the route unless a listener objects. While the keyboard is open
 * there is no bar.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, View } from 'react-native';

import { useStableCallback } from '../../core/useStableCallback';
import { ChoiceGroup } from '../board';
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
  // One function serves all the tabs and tells them apart by key. A new function on each render
  // would defeat the memo of `Tab`.
  const open = useStableCallback((key: string) => {
    // The event goes out before anything opens, since a listener may prevent it. It is emitted for
    // the open tab as well, where listeners may want it although no navigation follows.
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    const { name, params } = state.routes.find((route) => route.key === key)!;
    if (state.routes[state.index]?.key !== key && !defaultPrevented) navigation.navigate(name, params);
  });
  const hold = useStableCallback((key: string) => void navigation.emit({ type: 'tabLongPress', target: key }));
  // Comes after the other hooks, so that they run in the same order whether or not the keyboard is
  // open.
  if (useIsKeyboardOpen()) return null;

  const Bar = boardKit().marker ? PenBar : ChalkTray;
  return (
    <View style={[styles.band, { bottom: lift }]} role="navigation">
      <Bar>
        <ChoiceGroup role="tablist" style={styles.tabs}>
          {state.routes.map((route, index) => {
            // In React Navigation `tabBarLabel` may also be a function; the title is used then,
            // and the route's name if there is no title. Screen readers get the visible label
            // unless the options give another.
            const options = descriptors[route.key]?.options ?? {};
            const { title = route.name, tabBarLabel, tabBarAccessibilityLabel } = options;
            const label = typeof tabBarLabel === 'string' ? tabBarLabel : title;
            return (
              <Tab
                key={route.key}
                route={route.key}
                label={label}
                accessibilityLabel={tabBarAccessibilityLabel ?? label}
                icon={tabIcon(icons[route.name])}
                badge={options.tabBarBadge}
                selected={index === state.index}
                testID={options.tabBarButtonTestID}
                onPress={open}
                onLongPress={hold}
              />
            );
          })}
        </ChoiceGroup>
      </Bar>
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flex: 1, flexDirection: 'row' },
  band: { position: 'absolute', start: 12, end: 12, pointerEvents: 'box-none' },
});
