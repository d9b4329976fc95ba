import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

/**
 * The ref of the app's navigation container, for what isn't a screen. Made by hand: windows are in a browser's first
 * script, which the library would make a seventh longer.
 */
export const navigationContainer: { current: NavigationContainerRef<ParamListBase> | null } = { current: null };

type OpenWindow = { title: () => string; isAlert?: boolean };

/** The topmost comes last. Windows stay mounted after they were closed, so being mounted says nothing. */
const openWindows: OpenWindow[] = [];

/** Returns what to call when the window is closed. */
export function windowOpens(window: OpenWindow) {
  openWindows.push(window);
  return () => void openWindows.splice(openWindows.indexOf(window), 1);
}

export const isAlertOpen = () => openWindows.some(({ isAlert }) => isAlert);
export const isWindowOpen = () => openWindows.length > 0;

/** A screen as the navigation knows it; without one, what asks isn't on any. */
type Screen = { isFocused: () => boolean } | undefined;

const isFocused = (screen: Screen) => screen?.isFocused() ?? true;

/** What the person has in front of this screen: the topmost window over it. An alert is no place to stay at. */
export function whatIsInFront(screen: Screen) {
  // Whoever has gone elsewhere by now has another screen's window and title in front.
  if (!isFocused(screen)) return { screen };
  const window = openWindows.filter(({ isAlert }) => !isAlert).at(-1);
  const options: { title?: string } | undefined = navigationContainer.current?.getCurrentOptions();
  return { screen, window, title: window ? window.title() : options?.title };
}

export const isStillInFront = ({ screen, window }: ReturnType<typeof whatIsInFront>) =>
  isFocused(screen) && (!window || openWindows.includes(window));
