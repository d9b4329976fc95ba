import {
  createNavigatorFactory,
  NavigationProvider,
  type ParamListBase,
  type StackActionHelpers,
  StackActions,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type {
  createNativeStackNavigator,
  NativeStackNavigationEventMap,
  NativeStackNavigationOptions,
  NativeStackNavigatorProps,
} from '@react-navigation/native-stack';
import { type CSSProperties, memo, useEffect } from 'react';

import { column, cover } from './boxes';

const useStack = (props: NativeStackNavigatorProps) =>
  useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, props);

type Stack = ReturnType<typeof useStack>;

/**
 * The phones' stack as a browser needs it: every screen lies over the one before, under a header of its own that floats.
 * The library's view for browsers wraps and measures each of them, which was half the work of opening a screen.
 */
function StackNavigator(props: NativeStackNavigatorProps) {
  const { state, descriptors, navigation, render } = useStack(props);
  useReturnByTab(navigation);
  return render(
    <div style={column}>
      {state.routes.map(({ key }, index) => (
        <Scene key={key} {...descriptors[key]!} shown={index === state.index} />
      ))}
    </div>,
  );
}

type SceneProps = Stack['descriptors'][string] & { shown: boolean };

/** Needn't be drawn again when another one is opened. */
const Scene = memo(function Scene({ options, route, navigation, render, shown }: SceneProps) {
  const { header, headerShown = true } = options;
  return (
    <div style={shown ? cover : hidden}>
      {headerShown && header && (
        <NavigationProvider route={route} navigation={navigation}>
          <div style={top}>{header({ options, route, navigation })}</div>
        </NavigationProvider>
      )}
      {render()}
    </div>
  );
});

interface TabPresses {
  /** Only a stack inside a tab hears of them. */
  addListener?: (type: 'tabPress', onPress: (press: { defaultPrevented: boolean }) => void) => () => void;
}

/** Pressing the tab that is open already leads back to its first screen. */
function useReturnByTab(navigation: Stack['navigation']) {
  useEffect(
    () =>
      (navigation as TabPresses).addListener?.('tabPress', (press) => {
        const wasOpen = navigation.isFocused();
        // By then all who answer to the press themselves have done so.
        requestAnimationFrame(() => {
          const { index, key } = navigation.getState();
          if (!wasOpen || index === 0 || press.defaultPrevented) return;
          navigation.dispatch({ ...StackActions.popToTop(), target: key });
        });
      }),
    [navigation],
  );
}

export const createStack = createNavigatorFactory(StackNavigator) as typeof createNativeStackNavigator;

const hidden: CSSProperties = { ...cover, display: 'none' };
const top: CSSProperties = { position: 'absolute', zIndex: 1, top: 0, insetInline: 0 };
