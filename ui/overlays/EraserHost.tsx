/*
 * Waits for the signal of a deletion and lays a sweep over the window: an eraser block, its trail
 * and some dust, all moving along one path. The host only knows whether a sweep is running;
 * mounting the sweep starts it, and its end unmounts it. The outermost `Moving` waits until the
 * parts have finished, fades them out together and reports that end.
 */
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { onEraser } from '../../core/http/eraser';
import { LeftToRight } from '../../core/platform/LeftToRight';
import { boardKit, useReducedMotion } from '../chalk';
import { blockFrames, buildPath, dustFrames, ERASER, trailFrames } from './eraserSweep';
import { EASE_IN_OUT } from './motion';
import { Moving } from './Moving';

/**
 * The fade comes on top of the sweep: 2400 + 420 = 2820 ms in all, or 1620 ms with reduced motion.
 */
const SWEEP_MS = 2400;
const SHORT_SWEEP_MS = 1200;
const FADE_MS = 420;
/**
 * One array for all renders, because new frames would make the browser's `Moving` set its
 * keyframes again.
 */
const fadeAway = [
  { at: 0, opacity: 1 },
  { at: 1, opacity: 0 },
];

/**
 * Plays the eraser's animation after a deletion; further deletions while it runs don't start another. A modal window
 * covers the hosts beneath it, so each window mounts its own as its last child.
 */
export function EraserHost() {
  const reducedMotion = useReducedMotion();
  const [sweeping, setSweeping] = useState(false);
  // While a sweep runs the state is already true, so setting it again changes nothing. What
  // `onEraser` returns serves as the effect's cleanup.
  useEffect(() => onEraser(() => setSweeping(true)), []);
  // Ends a running sweep when the setting changes, because `Moving` reads its duration only on
  // mount and would go on with the old one.
  useEffect(() => setSweeping(false), [reducedMotion]);
  if (!sweeping) return null;
  return <Sweep duration={reducedMotion ? SHORT_SWEEP_MS : SWEEP_MS} onEnd={() => setSweeping(false)} />;
}

function Sweep({ duration, onEnd }: { duration: number; onEnd: () => void }) {
  const { width, height } = useWindowDimensions();
  // All three come from the same path, so they stay together. They are worked out again only when
  // the window's size changes.
  const { block, trail, dust } = useMemo(() => {
    const path = buildPath(width, height);
    return { block: blockFrames(path), trail: trailFrames(path), dust: dustFrames(path) };
  }, [width, height]);
  const kit = boardKit();
  return (
    <Moving
      testID="eraser-sweep"
      frames={fadeAway}
      delay={duration}
      duration={FADE_MS}
      curve={EASE_IN_OUT}
      onEnd={onEnd}
      style={styles.cover}
    >
      <LeftToRight style={styles.cover} aria-hidden>
        {trail.map((frames, n) => (
          <Moving key={n} frames={frames} duration={duration} style={[styles.trail, { backgroundColor: kit.wipe }]} />
        ))}
        {dust.map((frames, n) => (
          <Moving
            key={n}
            frames={frames}
            duration={duration}
            style={[styles.speck, n % 2 === 1 && styles.largeSpeck, { backgroundColor: kit.dust }]}
          />
        ))}
        <Moving frames={block} duration={duration} style={styles.blockShadow}>
          <View style={[styles.block, { backgroundColor: kit.eraserFace }]}>
            <View style={[styles.back, { backgroundColor: kit.eraserTop, borderColor: kit.eraserTopEdge }]}>
              <View style={styles.grain} />
            </View>
            <View style={[styles.dustyEdge, { backgroundColor: kit.eraserFaceDust }]} />
          </View>
        </Moving>
      </LeftToRight>
    </Moving>
  );
}

/**
 * Moving parts start in the corner, so a frame's `x` and `y` are distances from there.
 */
const fromCorner = { position: 'absolute', start: 0, top: 0 } as const;

/**
 * `cover` lets touches through to the page below. Specks with an odd index are 3 by 3 instead of 2
 * by 2.
 */
const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  trail: { ...fromCorner, width: 64, height: 28, borderRadius: 14 },
  speck: { ...fromCorner, width: 2, height: 2, borderRadius: 2 },
  largeSpeck: { width: 3, height: 3 },
  blockShadow: { ...fromCorner, ...ERASER, borderRadius: 5, boxShadow: '0 2px 5px rgba(0,0,0,0.3)' },
  block: { ...ERASER, borderRadius: 5, overflow: 'hidden', justifyContent: 'space-between' },
  back: { height: 10, borderBottomWidth: 1.5, justifyContent: 'center' },
  grain: { height: 1, borderRadius: 1, marginHorizontal: 8, backgroundColor: 'rgba(90,58,30,0.35)' },
  dustyEdge: { height: 4 },
});
