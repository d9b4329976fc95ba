import { createContext, useContext, type ReactNode } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

const WindowInsets = createContext<EdgeInsets | null>(null);

/** Gives a modal window the safe area insets of the whole window, not those left over by the page that opens it. */
export function WholeWindow({ children }: { children: ReactNode }) {
  const insets = useContext(WindowInsets);
  return insets ? <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext> : children;
}

/** The safe area insets of the whole window, including those that the page around has already made room for. */
export function useWindowInsets() {
  const insets = useSafeAreaInsets();
  return useContext(WindowInsets) ?? insets;
}

/** For a component that has made room for some insets: its children get only what remains of them. */
export const RemainingInsets = ({ children, ...left }: Partial<EdgeInsets> & { children: ReactNode }) => (
  <WindowInsets value={useWindowInsets()}>
    <SafeAreaInsetsContext value={{ ...useSafeAreaInsets(), ...left }}>{children}</SafeAreaInsetsContext>
  </WindowInsets>
);
