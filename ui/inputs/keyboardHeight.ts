import { Dimensions, Keyboard, type KeyboardMetrics, Platform } from 'react-native';

/** Android's navigation bar is no higher, whether it has buttons or is a line to swipe. */
const HIGHEST_BAR = 48;

/** iOS reports every change of the keyboard's frame, Android only that the keyboard was shown or hidden. */
const CHANGED = Platform.OS === 'ios' ? 'keyboardWillChangeFrame' : 'keyboardDidShow';
const HIDDEN = Platform.OS === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide';

let height = 0;

export const keyboardHeight = () => height;

/**
 * The height that Android reports excludes the navigation bar below the keyboard, so it is calculated from the top
 * edge. In a split screen that edge can be the window's own, far above the keyboard.
 */
const coveredBy = ({ screenY, height }: KeyboardMetrics) =>
  Math.min(Dimensions.get('screen').height - screenY, height + HIGHEST_BAR);

export function onKeyboardHeight(listener: () => void) {
  const change = (next: number) => {
    height = Math.max(0, next);
    listener();
  };
  const subscriptions = [
    Keyboard.addListener(CHANGED, ({ endCoordinates }) => change(coveredBy(endCoordinates))),
    Keyboard.addListener(HIDDEN, () => change(0)),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}
