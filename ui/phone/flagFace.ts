import type { TextStyle } from 'react-native';

/** Phones have flag emojis of their own. */
export const flagFace: TextStyle = {};
