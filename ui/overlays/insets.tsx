import { createContext, useContext, type ReactNode } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

const WindowInsets = createContext<EdgeInsets | null>(null);

/** For a window of its own, which stands over the pages around. */
export function WholeWindow({ children }: { children: ReactNode }) {
  const insets = useContext(WindowInsets);
  return insets ? <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext> : children;
}

/** What the phone's edges cover of the window, whatever the page around has left free. */
export function useWindowInsets() {
  const insets = useSafeAreaInsets();
  return useContext(WindowInsets) ?? insets;
}

/** For whoever has left room at an edge: what stands inside leaves only the rest free. */
export const RemainingInsets = ({ children, ...left }: Partial<EdgeInsets> & { children: ReactNode }) => (
  <WindowInsets value={useWindowInsets()}>
    <SafeAreaInsetsContext value={{ ...useSafeAreaInsets(), ...left }}>{children}</SafeAreaInsetsContext>
  </WindowInsets>
);
