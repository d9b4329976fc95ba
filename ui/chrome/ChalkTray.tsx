/*
 * Lays its children in a row on a gradient tray with a thin grain line, coloured by `boardKit()`.
 * The gradient and the line are positioned absolutely and come before the children, so they take
 * no room in the row and are painted beneath them.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { boardKit } from '../chalk';
import { TAB_BAR_HEIGHT } from './space';

/** The wooden tray under a chalkboard. */
export function ChalkTray({ children }: { children: ReactNode }) {
  const { frame, frameEdgeTop, frameEdgeBottom, frameGrain } = boardKit();
  return (
    <View style={[styles.tray, { borderTopColor: frameEdgeTop, borderBottomColor: frameEdgeBottom }]}>
      <LinearGradient colors={frame} style={styles.wood} />
      <View style={[styles.grain, { backgroundColor: frameGrain }]} />
      {children}
    </View>
  );
}

/**
 * The borders count towards the height, leaving the children 5 less than `TAB_BAR_HEIGHT`. `start`
 * and `end` mirror the grain line in right-to-left layouts.
 */
const styles = StyleSheet.create({
  tray: {
    height: TAB_BAR_HEIGHT,
    flexDirection: 'row',
    gap: 2,
    paddingHorizontal: 6,
    borderTopWidth: 2,
    borderBottomWidth: 3,
    borderRadius: 14,
    overflow: 'hidden',
  },
  wood: { ...StyleSheet.absoluteFill, borderRadius: 12 },
  grain: { position: 'absolute', bottom: 5, start: 18, end: 40, height: 1 },
});
