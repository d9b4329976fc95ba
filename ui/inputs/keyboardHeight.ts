import { Dimensions, Keyboard, Platform } from 'react-native';

/** iOS reports every change of the keyboard's frame, Android only that the keyboard was shown or hidden. */
const CHANGED = Platform.OS === 'ios' ? 'keyboardWillChangeFrame' : 'keyboardDidShow';
const HIDDEN = Platform.OS === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide';

let height = 0;

export const keyboardHeight = () => height;

export function onKeyboardHeight(listener: () => void) {
  const change = (next: number) => {
    height = Math.max(0, next);
    listener();
  };
  const subscriptions = [
    // The height that Android reports excludes the navigation bar below the keyboard, so it is calculated from the top
    // edge.
    Keyboard.addListener(CHANGED, (event) => change(Dimensions.get('screen').height - event.endCoordinates.screenY)),
    Keyboard.addListener(HIDDEN, () => change(0)),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}
