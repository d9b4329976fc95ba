import { createTabs } from '../ui/navigators';
import type { ComponentType } from 'react';

import type { IconName } from '../ui';
import { LightTabBar, tabScreenLayout } from '../ui/chrome';

const Tab = createTabs();

interface HomeTab {
  label: string;
  icon: IconName;
  component: ComponentType;
  /** Set for tabs with a stack navigator, whose screens leave room for the tab bar themselves. */
  holdsStack?: boolean;
}

/** Badge counts by route name. Tabs without one have no badge. */
type Badges = Record<string, number | undefined>;

const useNoBadges = (): Badges => ({});

/** Creates a tab navigator. The tabs appear in the order of the object. */
export function tabsOf(tabs: Record<string, HomeTab>, useBadges = useNoBadges) {
  const entries = Object.entries(tabs);
  const icons = Object.fromEntries(entries.map(([name, { icon }]) => [name, icon]));
  const layout = tabScreenLayout(entries.filter(([, { holdsStack }]) => holdsStack).map(([name]) => name));

  return function HomeTabs() {
    const badges = useBadges();
    return (
      <Tab.Navigator
        // Going back retraces every change of tab.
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
