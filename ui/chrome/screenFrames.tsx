import { useIsFocused } from '@react-navigation/native';
import { IsRestoringProvider } from '@tanstack/react-query';
import {
  createContext,
  useContext,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { SavedAt, UnsavedOfScreen } from '../../core/unsavedForms';
import { TellSaved } from '../../core/writes/useWrite';
import { Aurora } from '../frames';
import { useIsKeyboardOpen } from '../inputs';
import { RemainingInsets, useStrayTapGuard } from '../overlays';
import { hiddenView } from '../switches';
import { ScreenBoundary } from './ScreenBoundary';
import { useHeaderSpace, useTabBarSpace } from './space';
import { useScreenFocus } from './useScreenFocus';

/** The height that the floating tab bar covers. What makes room for it gives its children 0, so that they add none. */
const FloatingTabSpace = createContext(0);

export const useFloatingTabSpace = () => useContext(FloatingTabSpace);

interface RoomProps {
  top?: number;
  bottom: number;
  children: ReactNode;
}

/** Makes room for the floating header and tab bar. That includes the safe area, so the children get no inset there. */
function Room({ top = 0, bottom, children }: RoomProps) {
  const insets = useSafeAreaInsets();
  const isKeyboardOpen = useIsKeyboardOpen();
  return (
    <View style={[styles.room, { paddingTop: top, paddingBottom: bottom }]}>
      <RemainingInsets top={top ? 0 : insets.top} bottom={bottom || isKeyboardOpen ? 0 : insets.bottom}>
        <FloatingTabSpace value={0}>{children}</FloatingTabSpace>
      </RemainingInsets>
    </View>
  );
}

/**
 * Makes room for the tab bar on a screen whose frame doesn't. It wraps its children even when the room is 0: that
 * changes with the keyboard, and remounting them would lose what is being typed.
 */
export const ConsumeTabSpace = ({ children }: { children: ReactNode }) => (
  <Room bottom={useFloatingTabSpace()}>{children}</Room>
);

interface PageProps {
  role?: 'main';
  isUnderHeader?: boolean;
  children: ReactNode;
}

/**
 * The frame of every screen. When a screen comes to the front, its stale queries refetch as if it had just mounted:
 * `IsRestoringProvider` is on for one render, which makes them unsubscribe and subscribe again. The tap guard ignores
 * the second half of a double tap that closed the screen above.
 */
function Page({ role, isUnderHeader = false, children }: PageProps) {
  const isInFront = useIsFocused();
  useScreenFocus(isInFront);
  const [wasInFront, setWasInFront] = useState(isInFront);
  useLayoutEffect(() => setWasInFront(isInFront), [isInFront]);
  const [savedAt, tellSaved] = useReducer(Math.max, 0);
  return (
    <Aurora role={role} {...useStrayTapGuard(isInFront)}>
      <IsRestoringProvider value={isInFront && !wasInFront}>
        <TellSaved value={tellSaved}>
          <SavedAt value={savedAt}>
            <UnsavedOfScreen value={useRef(0)}>
              <ScreenBoundary isUnderHeader={isUnderHeader}>{children}</ScreenBoundary>
            </UnsavedOfScreen>
          </SavedAt>
        </TellSaved>
      </IsRestoringProvider>
    </Aurora>
  );
}

/** A stack's screen under the floating header. */
const StackFrame = ({ children }: { children: ReactNode }) => (
  <Page role="main" isUnderHeader>
    <Room top={useHeaderSpace()} bottom={useFloatingTabSpace()}>
      {children}
    </Room>
  </Page>
);

/** A tab that is a screen by itself. */
const TabFrame = ({ children }: { children: ReactNode }) => (
  <Page role="main">
    <Room bottom={useTabBarSpace()}>{children}</Room>
  </Page>
);

/** A tab that holds a stack, whose own frames leave room for the tab bar. */
const StackTabFrame = ({ children }: { children: ReactNode }) => (
  <FloatingTabSpace value={useTabBarSpace()}>{children}</FloatingTabSpace>
);

/** Tabs stay mounted behind the open one; unless hidden, their controls would stay in a browser's tab order. */
const TabPage = ({ children }: { children: ReactNode }) => (
  <View style={useIsFocused() ? styles.room : hiddenView}>{children}</View>
);

interface StackLayoutProps {
  options: { headerShown?: boolean };
  children: ReactElement;
}

/** The `screenLayout` of every stack. A screen without the stack's header leaves room for the bars itself. */
export const stackScreenLayout = ({ options, children }: StackLayoutProps) =>
  options.headerShown === false ? <Page>{children}</Page> : <StackFrame>{children}</StackFrame>;

interface TabLayoutProps {
  route: { name: string };
  children: ReactElement;
}

/** Makes the `screenLayout` of a tab navigator from the names of the tabs that hold a stack. */
export function tabScreenLayout(stackTabs: readonly string[]) {
  return function TabLayout({ route, children }: TabLayoutProps) {
    const Frame = stackTabs.includes(route.name) ? StackTabFrame : TabFrame;
    return (
      <TabPage>
        <Frame>{children}</Frame>
      </TabPage>
    );
  };
}

const styles = StyleSheet.create({
  room: { flex: 1 },
});
