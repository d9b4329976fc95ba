import { createTabs } from '../ui/navigators';
import type { ComponentType } from 'react';

import type { IconName } from '../ui';
import { LightTabBar, tabScreenLayout } from '../ui/chrome';

const Tab = createTabs();

interface HomeTab {
  label: string;
  icon: IconName;
  component: ComponentType;
  /** Then the stack's own screens leave room for the tab bar. */
  holdsStack?: boolean;
}

/** By route name; a tab without a number has no badge. */
type Badges = Record<string, number | undefined>;

const useNoBadges = (): Badges => ({});

/** Makes a role's tabs, by route name in the order of the bar. */
export function tabsOf(tabs: Record<string, HomeTab>, useBadges = useNoBadges) {
  const entries = Object.entries(tabs);
  const icons = Object.fromEntries(entries.map(([name, { icon }]) => [name, icon]));
  const layout = tabScreenLayout(entries.filter(([, { holdsStack }]) => holdsStack).map(([name]) => name));

  return function HomeTabs() {
    const badges = useBadges();
    return (
      <Tab.Navigator
        // Every change of tab is a step of its own on the way back, which so ends nowhere but where one was.
        backBehavior="fullHistory"
        screenOptions={{ headerShown: false }}
        screenLayout={layout}
        tabBar={(bar) => <LightTabBar {...bar} icons={icons} />}
      >
        {entries.map(([name, { label, component }]) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            options={{ title: label, tabBarBadge: badges[name] }}
          />
        ))}
      </Tab.Navigator>
    );
  };
}
