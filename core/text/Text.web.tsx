import { Children, createContext, type KeyboardEvent, type MouseEvent, useContext } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { LEVANT_MONTHS } from '../months';
import { clickByKey } from '../platform/clickByKey';
import { alignStart } from '../platform/direction';
import { useDomStyle } from '../platform/useDomStyle';
import { assertBrandStyleSheet } from '../theme/legacy';
import { typeset } from './fonts';
import { inOrder, isArabic, readChildren } from './sentence';
import type { TextProps } from './textProps';

assertBrandStyleSheet();

const InsideText = createContext(false);

/** Renders one DOM element, where the platform's `Text` renders six components: most of a screen is text. */
export function Text(props: TextProps) {
  const { style, numberOfLines = 0, onPress, role = onPress && 'link', selectable, id, testID, children } = props;
  const { 'aria-label': label, 'aria-hidden': hidden, 'aria-live': live } = props;
  const nested = useContext(InsideText);
  const look = useDomStyle([
    nested ? styles.nested$raw : styles.text$raw,
    numberOfLines === 1 && styles.oneLine,
    numberOfLines > 1 && [styles.severalLines, { WebkitLineClamp: numberOfLines }],
    style,
    typeset(style),
    selectable && styles.selectable,
    onPress && styles.pressable,
  ]);
  const Heading = props['aria-level'] === 1 ? 'h1' : 'h2';
  const Element = nested ? 'span' : role === 'heading' ? Heading : 'div';
  const { words, holdsElements } = readChildren(children);
  const write = (part: string) => keepWhole(inOrder(part), numberOfLines === 1);
  const text = (
    <Element
      {...look}
      // Screen readers ignore the label of an element without a role; with "img" they read it in place of the text.
      role={role === 'heading' ? undefined : (role ?? (label && 'img'))}
      aria-label={label}
      aria-hidden={hidden}
      aria-live={live}
      // With "auto", an Arabic sentence that begins with a Latin name would run from left to right.
      dir={nested ? undefined : isArabic(words) ? 'rtl' : 'auto'}
      id={id}
      data-testid={testID}
      {...(onPress && pressable(onPress, role))}
    >
      {holdsElements ? Children.map(children, (part) => (typeof part === 'string' ? write(part) : part)) : write(words)}
    </Element>
  );
  return holdsElements ? <InsideText value>{text}</InsideText> : text;
}

const pressable = (onPress: () => void, role: TextProps['role']) => ({
  tabIndex: 0,
  onClick: (event: MouseEvent) => {
    // The press is meant for these words, not for the row or text around them.
    event.stopPropagation();
    onPress();
  },
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => clickByKey(event, role),
});

/** "12 تشرين الأول 2026", "11 – 14 أيار". Where a time follows, "2026 في 8:05 ص" may take the second line. */
const DATE = String.raw`(?:\d+ – )?\d+ (?:${LEVANT_MONTHS.join('|')})(?: \d{4}(?! في))?`;
/** "8:45 ص – 9:30 ص", in which browsers break even before a no-break space, because it follows a dash. */
const TIMES = String.raw`[\d:]+\s[صم] – [\d:]+\s[صم]`;
/** What browsers may break at a hyphen, a slash or a space: "2026-01437", "معلم/ة", dates and times. */
const UNIT = String.raw`${TIMES}|${DATE}|\w[\w.,:]*(?:[-/–][\w.,:]*\w)+|[ء-ي]+/ة`;
/** Brackets belong to what they enclose: one alone would end or begin a line. */
const BREAKABLE = new RegExp(String.raw`(\((?:${UNIT})\)|${UNIT})`);
/** Numbers and codes of two characters or more, with their sign: "+300", "82%", "10:30", "A-12". */
const FIGURE = /([+−]?\b(?=[\w.,:/-]*\d)\w(?:[\w.,:/-]*\w%?|%))/;

/**
 * Keeps numbers in one piece. Browsers break them at hyphens, and the ellipsis of a right-to-left line takes a number's
 * first digits away: "10:30" would become "30" and "1,200" "200".
 */
function keepWhole(text: string, isOneLine: boolean) {
  const parts = text.split(isOneLine ? FIGURE : BREAKABLE);
  if (parts.length === 1 || parts[1] === text) return text;
  return parts.map((part, index) =>
    index % 2 ? (
      <span key={index} style={isArabic(part) ? wholeWords : part.includes('–') ? range : whole}>
        {part}
      </span>
    ) : (
      part
    ),
  );
}

const whole = { display: 'inline-block', direction: 'ltr', textDecoration: 'inherit' } as const;
const wholeWords = { ...whole, direction: 'rtl' } as const;
/** "1–50" runs with the line around it: in an Arabic one the 1 is at the right. */
const range = { whiteSpace: 'nowrap' } as const;

const plain = {
  position: 'relative',
  display: 'inline',
  margin: 0,
  padding: 0,
  borderWidth: 0,
  boxSizing: 'border-box',
  whiteSpace: 'pre-wrap',
  wordWrap: 'break-word',
} as const;

const styles = StyleSheet.create({
  // A name ending in "$raw" makes a single class of the whole style, and any other style wins over it.
  text$raw: { ...plain, color: 'black', font: '14px System', textAlign: alignStart },
  nested$raw: { ...plain, color: 'inherit', font: 'inherit', textAlign: 'inherit', whiteSpace: 'inherit' },
  // Clipped at the sides only, because the dots of a final "ي" reach below the line.
  oneLine: {
    minWidth: 0,
    maxWidth: '100%',
    overflowX: 'clip',
    overflowY: 'visible',
    textOverflow: 'ellipsis',
    whiteSpace: 'nowrap',
    wordWrap: 'normal',
  },
  // Clipped below too, where the hidden lines begin: the padding has room for the vowel of "أُ" and for the dots of a
  // final "ي" alone.
  severalLines: {
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    maxWidth: '100%',
    overflow: 'clip',
    textOverflow: 'ellipsis',
    paddingTop: '0.25em',
    marginTop: '-0.25em',
    paddingBottom: '0.12em',
    marginBottom: '-0.12em',
  },
  selectable: { userSelect: 'text' },
  pressable: { cursor: 'pointer', touchAction: 'manipulation' },
} as Record<string, object>) as Record<string, TextStyle>;
