import { AccessibilityInfo } from 'react-native';

/** Tells whoever listens to the screen what has come of a press, where nothing on the screen says so. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibility(text);
