import { Keyboard, TextInput } from 'react-native';

import { isWindowOpen } from '../inFront';

/** Whether a text field is in use. Android tells of the keyboard only in the app's main window, not in sheets. */
export const isTyping = () => Keyboard.isVisible() || (isWindowOpen() && !!TextInput.State.currentlyFocusedInput());
