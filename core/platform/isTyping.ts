import { Keyboard } from 'react-native';

/** Whether a text field is in use. */
export const isTyping = () => Keyboard.isVisible();
