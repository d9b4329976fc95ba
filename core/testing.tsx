import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import type { ComponentType, ReactElement, ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { navigationContainer } from './inFront';
import { queryClient } from './queryClient';

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

/**
 * Renders a navigator, or a screen that opens no route, inside the app's providers. A navigator starts with the given
 * routes, the last in front, or else with its first one.
 */
export const renderInApp = (content: ReactElement, ...routes: string[]) =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer
          ref={navigationContainer}
          initialState={routes.length > 0 ? { routes: routes.map((name) => ({ name })) } : undefined}
        >
          {content}
        </NavigationContainer>
      </QueryClientProvider>
    </SafeAreaProvider>,
  );

const Stack = createNativeStackNavigator();

/** Renders a screen by itself, opened with the given parameters. */
export const renderScreen = (Screen: ComponentType<never>, params?: object) =>
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Screen" component={Screen as ComponentType} initialParams={params} />
    </Stack.Navigator>,
  );

/** The providers for a hook: `renderHook(useGrades, inApp)`. */
export const inApp = {
  wrapper: ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  ),
};
