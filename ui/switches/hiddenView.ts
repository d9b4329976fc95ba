import { StyleSheet, type ViewStyle } from 'react-native';

/** A hidden view keeps its size: one that shrinks to nothing forgets how far it was scrolled. */
export const hiddenView: ViewStyle = { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' };
