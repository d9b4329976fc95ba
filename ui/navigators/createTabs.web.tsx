/*
 * Builds a tab navigator on React Navigation's `TabRouter`: the router's state says which tab is
 * open, and the component keeps the list of those opened so far. Their screens are rendered in the
 * order of the routes, followed by the tab bar if one is given.
 */
import type {
  BottomTabNavigationEventMap,
  BottomTabNavigationOptions,
  BottomTabNavigatorProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import {
  createNavigatorFactory,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { column } from './boxes';

/** The phones' tabs without what only phones do with them: a tab is drawn when it is first opened, and stays. */
function Tabs({ tabBar, ...props }: BottomTabNavigatorProps) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    BottomTabNavigationOptions,
    BottomTabNavigationEventMap
  >(TabRouter, props);
  const insets = useSafeAreaInsets();
  const opened = state.routes[state.index]!.key;
  const [visited, setVisited] = useState([opened]);
  // Setting state while rendering makes React render again at once, before the children. With
  // `[a]` visited and `b` opened it becomes `[a, b]`, and the check then stops the repetition.
  // Keys are never taken out.
  if (!visited.includes(opened)) setVisited([...visited, opened]);

  return render(
    <div style={column}>
      {state.routes.map(
        ({ key }) => visited.includes(key) && <Fragment key={key}>{descriptors[key]!.render()}</Fragment>,
      )}
      {tabBar?.({ state, descriptors, navigation, insets })}
    </div>,
  );
}

export const createTabs = createNavigatorFactory(Tabs) as typeof createBottomTabNavigator;
