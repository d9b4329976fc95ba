import { AccessibilityInfo } from 'react-native';

/** Tells people with a screen reader what a press has done, where no text on the screen says so. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibility(text);
