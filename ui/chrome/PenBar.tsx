/*
 * Draws a marker pen from three parts in a row: a cap at the start, a barrel that takes the
 * remaining width and holds the tabs, and a tip at the end. The width of the screen reaches cap
 * and tip as a single flag, which makes both shorter on narrow phones.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { useIsNarrow } from '../../core/useIsNarrow';
import { Polygon, Rect, Svg } from '../svg';
import { TAB_BAR_HEIGHT } from './space';

/** A marker pen with the tabs on its barrel. Cap and tip are memoized, since only the tabs change with the screen. */
export function PenBar({ children }: { children: ReactNode }) {
  // A narrow phone takes 28 from the cap (46 to 18) and 24 from the tip (40 to 16), which leaves
  // 52 more for the tabs.
  const short = useIsNarrow();
  return (
    <View style={styles.pen}>
      <Cap short={short} />
      <LinearGradient colors={['#ffffff', '#f1f3f5', '#d6dbe0']} style={styles.barrel}>
        <View style={[styles.band, { backgroundColor: theme().primary }]} />
        <View style={styles.tabs}>{children}</View>
      </LinearGradient>
      <Tip short={short} />
    </View>
  );
}

/**
 * Three ridges with their gaps take 16 of the 46 in width. The short cap has room for two, which
 * take 9 of its 18.
 */
const Cap = memo(function Cap({ short }: { short: boolean }) {
  // The colour lies flat underneath. The gradient over it runs from light through clear to dark
  // and makes the cap look round.
  const { primary, primaryStrong } = theme();
  return (
    <View style={[styles.cap, short && styles.shortCap, { backgroundColor: primary }]}>
      <LinearGradient
        colors={['rgba(255,255,255,0.28)', 'rgba(255,255,255,0)', 'rgba(0,0,0,0.18)']}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.ridge} />
      <View style={styles.ridge} />
      {!short && <View style={styles.ridge} />}
      <View style={[styles.clip, { backgroundColor: primaryStrong }]} />
    </View>
  );
});

/** Points away from the barrel, to the left. */
const Tip = memo(function Tip({ short }: { short: boolean }) {
  // The drawing is always 40 by 58. Without `preserveAspectRatio="none"` the narrow tip would
  // shrink in height too; with it only the width is squeezed, so x = 10 lands at 4 and the tip
  // still meets the barrel's full height.
  return (
    <View style={styles.tip} aria-hidden>
      <Svg width={short ? 16 : 40} height={58} viewBox="0 0 40 58" preserveAspectRatio="none">
        <Rect x={30} width={10} height={58} fill="#c3c9cf" />
        <Polygon points="30,3 10,22 10,36 30,55" fill="#e6eaee" stroke="#b9c0c6" />
        <Polygon points="10,22 1,27 1,33 10,36" fill={theme().primary} />
      </Svg>
    </View>
  );
});

/**
 * The barrel and the tip's drawing are both 58 high and must stay equal, while the cap stands out
 * by 3 above and below. The tip's margin of -1 lets it overlap the barrel, so that no gap shows
 * between them.
 */
const styles = StyleSheet.create({
  pen: { height: TAB_BAR_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  cap: {
    width: 46,
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderTopStartRadius: 16,
    borderBottomStartRadius: 16,
    borderTopEndRadius: 4,
    borderBottomEndRadius: 4,
    overflow: 'hidden',
  },
  shortCap: { width: 18, borderTopStartRadius: 10, borderBottomStartRadius: 10 },
  ridge: { width: 2, height: '58%', borderRadius: 1, backgroundColor: 'rgba(0,0,0,0.18)' },
  clip: { position: 'absolute', top: 6, start: 8, end: 6, height: 5, borderRadius: 3 },
  barrel: {
    flex: 1,
    height: 58,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: '#c3c9cf',
  },
  band: { width: 5, borderRadius: 1, marginEnd: 4 },
  tabs: { flex: 1, flexDirection: 'row', paddingHorizontal: 6 },
  tip: { marginStart: -1 },
});
