import { StyleSheet, type ViewStyle } from 'react-native';

/** A hidden view keeps its size: one that shrinks to nothing loses its scroll position. */
export const hiddenView: ViewStyle = { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' };
