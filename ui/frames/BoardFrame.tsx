/*
 * Draws a framed writing board with a ledge beneath it. The outer view holds a gradient frame,
 * which holds first the board with the children and then the ledge with the tools and the caption.
 * `boardKit` supplies the colours of the frame and tools, and its `marker` flag switches both the
 * board's background and the tool between two looks.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { boardKit, ChalkStroke } from '../chalk';
import { Svg } from '../svg';

interface Props {
  children?: ReactNode;
  /** What is written on the ledge under the board. */
  caption?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applies to the writing area inside the frame, while `style` applies to the outermost view. It
   * comes after the board's own styles, so it can replace the padding, the gap or the background.
   */
  boardStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A board in its frame, with the tools lying on its ledge. */
export function BoardFrame({ children, caption, style, boardStyle, testID }: Props) {
  const { frame, frameEdgeTop, marker, writing } = boardKit();
  const { surface, bg } = theme();
  return (
    <View style={[styles.outer, style]} testID={testID}>
      <LinearGradient colors={frame} style={[styles.frame, { borderTopColor: frameEdgeTop }]}>
        <View style={[styles.board, { backgroundColor: marker ? surface : bg }, boardStyle]}>
          <Smudge color={writing} />
          {children}
        </View>
        <Ledge caption={caption} />
      </LinearGradient>
    </View>
  );
}

/** Where the last lesson was wiped off. */
function Smudge({ color }: { color: string }) {
  // Placed absolutely, so it takes no room among the children. It comes before them in the board
  // and therefore lies behind what is written, and it lets touches through.
  return (
    <View style={styles.smudge} aria-hidden>
      <Svg width={150} height={70}>
        <ChalkStroke
          d="M10 52c22-18 46-26 70-20s34 16 60 4M18 62c30-8 64-10 112-6"
          color={color}
          opacity={0.05}
          width={14}
        />
      </Svg>
    </View>
  );
}

/**
 * The tools are hidden from screen readers as decoration, but the caption isn't.
 */
function Ledge({ caption }: { caption?: string }) {
  // `writing` colours the marker's cap here and the smudge on the board, so the two match.
  const { marker, tool, writing, eraserTop, eraserFace, frameInk } = boardKit();
  return (
    <View style={styles.ledge}>
      <View style={styles.tools} aria-hidden>
        <View style={[styles.tool, marker ? styles.marker : styles.chalk, { backgroundColor: tool }]}>
          {marker && <View style={[styles.cap, { backgroundColor: writing }]} />}
        </View>
        <View style={[styles.eraser, { backgroundColor: eraserFace }]}>
          <View style={[styles.eraserTop, { backgroundColor: eraserTop }]} />
        </View>
      </View>
      {caption && (
        <Text style={[styles.caption, { color: frameInk }]} numberOfLines={1}>
          {caption}
        </Text>
      )}
    </View>
  );
}

/**
 * The board clips its content, which keeps the smudge inside the rounded corners. The tool clips
 * too, so that the cap follows its rounded end. The caption may shrink, so a long one is cut to
 * its single line instead of pushing the tools aside.
 */
const styles = StyleSheet.create({
  outer: { paddingTop: 2 },
  frame: { borderRadius: 14, borderTopWidth: 1.5, paddingTop: 8, paddingHorizontal: 8 },
  board: { borderRadius: 6, padding: 16, gap: 14, overflow: 'hidden' },
  smudge: { position: 'absolute', bottom: 0, start: 0, width: 150, height: 70, pointerEvents: 'none' },
  ledge: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 8,
  },
  tools: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tool: { transform: [{ rotate: '-6deg' }], overflow: 'hidden' },
  chalk: { width: 30, height: 6, borderRadius: 3 },
  marker: { width: 38, height: 8, borderRadius: 4 },
  cap: { position: 'absolute', top: 0, bottom: 0, end: 0, width: 11 },
  eraser: { width: 34, height: 14, borderRadius: 3, overflow: 'hidden' },
  eraserTop: { height: 8 },
  caption: { flexShrink: 1, fontSize: 11, fontWeight: '600' },
});
