import { StyleSheet, type ViewStyle } from 'react-native';

/** Keeps its size like on a phone, and takes the view's controls out of the tab order. */
export const hiddenView = { ...StyleSheet.absoluteFill, visibility: 'hidden' } as ViewStyle;
