import type { TextStyle } from 'react-native';

/** Phones draw the flags among their emojis. */
export const flagFace: TextStyle = {};
