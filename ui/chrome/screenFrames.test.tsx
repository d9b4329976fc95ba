/*
 * Renders pages inside real tab and stack navigators and adds up the vertical padding around their
 * content. The sum shows whether the nested frames leave out a bar or a safe area edge, or count
 * one twice. The navigators draw no bars of their own, so only the frames' padding is measured.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Screen } from '../kit';
import { ConsumeTabSpace, stackScreenLayout, tabScreenLayout } from './screenFrames';

const Tabs = createBottomTabNavigator();
const Stack = createNativeStackNavigator();

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 20, right: 0, bottom: 30, left: 0 },
};

/** How much room all the frames around the content leave together. */
function roomAround(Page: ComponentType) {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <NavigationContainer>
        <Tabs.Navigator
          screenLayout={tabScreenLayout(['Stack'])}
          screenOptions={{ headerShown: false }}
          tabBar={() => null}
        >
          <Tabs.Screen name={Page === Content ? 'Plain' : 'Stack'} component={Page} />
        </Tabs.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>,
  );
  const room = { top: 0, bottom: 0 };
  for (let view = screen.getByTestId('content').parent; view; view = view.parent) {
    // Component elements can carry the same style as the host view they render, so counting them
    // too would add a padding twice.
    if (typeof view.type !== 'string') continue;
    const { paddingTop = 0, paddingBottom = 0 } = StyleSheet.flatten<ViewStyle>(view.props.style) ?? {};
    room.top += Number(paddingTop);
    room.bottom += Number(paddingBottom);
  }
  return room;
}

const Content = () => (
  <Screen padded={false}>
    <View testID="content" />
  </Screen>
);
const Clear = () => (
  <ConsumeTabSpace>
    <Content />
  </ConsumeTabSpace>
);

/**
 * The two screen names differ so that a stack nested in another doesn't repeat its parent's.
 */
const stackOf = (component: ComponentType, headerShown: boolean) =>
  function StackTab() {
    return (
      <Stack.Navigator screenLayout={stackScreenLayout} screenOptions={{ headerShown, header: () => null }}>
        <Stack.Screen name={headerShown ? 'Index' : 'Bare'} component={component} />
      </Stack.Navigator>
    );
  };

// With these insets the header takes 20 + 4 + 60 + 14 = 98, and the tab bar takes (30 - 6) + 14 +
// 68 + 8 = 114. Without a header only the top inset of 20 remains.
it.each([
  ['a tab without a stack', Content, { top: 20, bottom: 114 }],
  ['a stacked screen under a header', stackOf(Content, true), { top: 98, bottom: 114 }],
  ['a stacked screen that takes the space again', stackOf(Clear, true), { top: 98, bottom: 114 }],
  ['a screen without a header that takes the space itself', stackOf(Clear, false), { top: 20, bottom: 114 }],
  ['a stack in a stack without a header', stackOf(stackOf(Content, true), false), { top: 98, bottom: 114 }],
] as [string, ComponentType, object][])(
  'leaves room for the bars and edges exactly once around %s',
  (_name, Page, room) => {
    expect(roomAround(Page)).toEqual(room);
  },
);
