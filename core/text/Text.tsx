import { type ReactNode, useEffect } from 'react';
import {
  AccessibilityInfo,
  Platform,
  type StyleProp,
  StyleSheet,
  Text as PlatformText,
  type TextStyle,
} from 'react-native';

import { alignStart } from '../platform/direction';
import { assertBrandStyleSheet } from '../theme/legacy';
import { MAX_FONT_SCALE, typeset } from './fonts';
import { inOrder, isArabic, readChildren } from './sentence';
import type { TextProps } from './textProps';

assertBrandStyleSheet();

// Without it, a line that begins with a digit or a Latin letter would be aligned to the opposite edge.
const atStart = { textAlign: alignStart } as const;

const RTL_MARK = '\u200f';

const LIVE = { alert: 'assertive', status: 'polite' } as const;

/** The `Text` of the whole app: adds the typeface and its size, and aligns to the start. */
export function Text({ style, role, onPress, 'aria-live': live, children, ...rest }: TextProps) {
  const typeface = typeset(style);
  const read = readChildren(children);
  const { words } = read;
  const urgency = live ?? (role === 'alert' || role === 'status' ? LIVE[role] : undefined);
  return (
    <PlatformText
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      role={role}
      accessibilityLiveRegion={urgency}
      onPress={onPress && (() => onPress())}
      {...rest}
      style={[atStart, style, typeface, roomForMarks(style, words, typeface.fontSize)]}
    >
      {asSentence(children, read)}
      {urgency && Platform.OS === 'ios' && <Announcement words={words} urgency={urgency} />}
    </PlatformText>
  );
}

/** iOS has no live regions. */
function Announcement({ words, urgency }: { words: string; urgency: 'polite' | 'assertive' }) {
  useEffect(() => {
    if (words) AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: urgency === 'polite' });
  }, [words, urgency]);
  return null;
}

function asSentence(children: ReactNode, { words, holdsElements }: ReturnType<typeof readChildren>) {
  const sentence = isArabic(words) ? rightToLeft(words) : words;
  if (!holdsElements) return inOrder(sentence);
  return sentence.startsWith(RTL_MARK) ? [RTL_MARK, children] : children;
}

/** Phones take each line's direction from its first letter, so an Arabic one that begins with a Latin name needs a mark. */
const rightToLeft = (words: string) => words.replace(/^(?=[^ء-ي\n]*[A-Za-z\u200e])/gm, RTL_MARK);

/** Letters whose vowel rises above the typeface's own metrics: "أُ", "متبقٍّ", "كلٍّ". */
const HIGH_VOWEL = /[أفق][ً-ُ]|[فقكل][ً-ْ]{2}/;

/**
 * Phones clip a text at its box. Room above is for texts that need it alone: a baseline leaves padding out, so a number
 * would slip against its unit.
 */
function roomForMarks(style: StyleProp<TextStyle>, words: string, fontSize = 14) {
  const written = StyleSheet.flatten(style) ?? {};
  // The dots of a final "ي" reach below the typeface's metrics.
  return [roomAt('Bottom', fontSize * 0.15, written), HIGH_VOWEL.test(words) && roomAt('Top', fontSize * 0.3, written)];
}

/** Padding, with a negative margin that keeps the layout as it was. */
function roomAt(side: 'Top' | 'Bottom', least: number, written: TextStyle): TextStyle | undefined {
  const { padding, paddingVertical = padding, [`padding${side}` as const]: ownPadding = paddingVertical } = written;
  const { margin = 0, marginVertical = margin, [`margin${side}` as const]: ownMargin = marginVertical } = written;
  if (ownPadding || typeof ownMargin !== 'number') return undefined;
  const room = Math.ceil(least);
  return { [`padding${side}`]: room, [`margin${side}`]: ownMargin - room };
}
