import { Dimensions, Keyboard, Platform } from 'react-native';

/** An iPhone announces every change of the keyboard's frame, its leaving included; Android only its coming and going. */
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
    // The height that Android reports leaves out the system's own bar below the keyboard; its top edge doesn't.
    Keyboard.addListener(CHANGED, (event) => change(Dimensions.get('screen').height - event.endCoordinates.screenY)),
    Keyboard.addListener(HIDDEN, () => change(0)),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}
