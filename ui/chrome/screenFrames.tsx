import { useIsFocused } from '@react-navigation/native';
import { IsRestoringProvider } from '@tanstack/react-query';
import {
  createContext,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
  type ReactElement,
  type ReactNode,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { queryClient } from '../../core/queryClient';
import { SavedAt } from '../../core/theme/unsavedForms';
import { Aurora } from '../frames';
import { useIsKeyboardOpen } from '../inputs';
import { RemainingInsets, useStrayTapGuard } from '../overlays';
import { hiddenView } from '../switches';
import { type OpenTab, useHeaderSpace, useTabBarSpace } from './space';
import { useScreenFocus } from './useScreenFocus';

/** What the floating tab bar covers of a screen. Whoever leaves it free hands on 0, so that it is left once. */
const FloatingTabSpace = createContext(0);

export const useFloatingTabSpace = () => useContext(FloatingTabSpace);

interface RoomProps {
  top?: number;
  bottom: number;
  children: ReactNode;
}

/** Leaves room for the floating header and tab bar, which reach beyond the phone's edges. */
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
 * For a screen that no frame keeps clear of the tab bar. It stays around its children where there is nothing to leave
 * free too: the space comes and goes with the keyboard, and they would lose what is being typed into them.
 */
export const ConsumeTabSpace = ({ children }: { children: ReactNode }) => (
  <Room bottom={useFloatingTabSpace()}>{children}</Room>
);

/**
 * What every screen stands on. When it comes to the front, its reads begin as if it were new, so what has grown old is
 * read again: the query library does so after waiting for a stored cache, here for a single drawing. And a screen that
 * comes up as another closes isn't pressed by the second tap on that.
 */
function Page({ role, children }: { role?: 'main'; children: ReactNode }) {
  const isInFront = useIsFocused();
  useScreenFocus(isInFront);
  const [wasInFront, setWasInFront] = useState(isInFront);
  useLayoutEffect(() => setWasInFront(isInFront), [isInFront]);
  return (
    <Aurora role={role} {...useStrayTapGuard(isInFront)}>
      <IsRestoringProvider value={isInFront && !wasInFront}>
        <SavedAt value={useSavedAt(isInFront)}>{children}</SavedAt>
      </IsRestoringProvider>
    </Aurora>
  );
}

/** What is saved while a screen is in front is taken for its own. */
function useSavedAt(isInFront: boolean) {
  const [savedAt, setSavedAt] = useState(0);
  useEffect(() => {
    if (!isInFront) return;
    return queryClient.getMutationCache().subscribe((event) => {
      if (event.type === 'updated' && event.action.type === 'success') setSavedAt(event.mutation.state.submittedAt);
    });
  }, [isInFront]);
  return savedAt;
}

/** A stack's screen under the floating header. */
const StackFrame = ({ children }: { children: ReactNode }) => (
  <Page role="main">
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
const StackTabFrame = ({ tab, children }: { tab?: OpenTab; children: ReactNode }) => (
  <FloatingTabSpace value={useTabBarSpace(tab)}>{children}</FloatingTabSpace>
);

/** A tab stays drawn while another is in front of it, and a browser would leave its controls in the keyboard's reach. */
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
  route: { key: string; name: string };
  navigation: { getState: () => { routes: (OpenTab & { key: string })[] } };
  children: ReactElement;
}

/** Makes the `screenLayout` of a tab navigator from the names of the tabs that hold a stack. */
export function tabScreenLayout(stackTabs: readonly string[]) {
  return function TabLayout({ route, navigation, children }: TabLayoutProps) {
    const tab = navigation.getState().routes.find(({ key }) => key === route.key);
    return (
      <TabPage>
        {stackTabs.includes(route.name) ? (
          <StackTabFrame tab={tab}>{children}</StackTabFrame>
        ) : (
          <TabFrame>{children}</TabFrame>
        )}
      </TabPage>
    );
  };
}

const styles = StyleSheet.create({
  room: { flex: 1 },
});
