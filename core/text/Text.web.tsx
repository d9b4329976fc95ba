import { createContext, type KeyboardEvent, type MouseEvent, useContext } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { clickByKey } from '../platform/clickByKey';
import { alignStart } from '../platform/direction';
import { useLook } from '../platform/useLook';
import { assertBrandStyleSheet } from '../theme/legacy';
import { typeset } from './fonts';
import { inOrder, isArabic, readChildren } from './sentence';
import type { TextProps } from './textProps';

assertBrandStyleSheet();

const InsideText = createContext(false);

/** One element of the browser's own: the platform's text takes six components for it, and most of a screen is text. */
export function Text(props: TextProps) {
  const { style, numberOfLines = 0, onPress, role = onPress && 'link', selectable, id, testID, children } = props;
  const { 'aria-label': label, 'aria-hidden': hidden, 'aria-live': live } = props;
  const nested = useContext(InsideText);
  const look = useLook([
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
  const text = (
    <Element
      {...look}
      // A name for nothing in particular isn't read: the text is then the picture of what the name says.
      role={role === 'heading' ? undefined : (role ?? (label && 'img'))}
      aria-label={label}
      aria-hidden={hidden}
      aria-live={live}
      // A sentence may begin with a Latin name; what has no Arabic letter is read by its own.
      dir={nested ? undefined : isArabic(words) ? 'rtl' : 'auto'}
      id={id}
      data-testid={testID}
      {...(onPress && pressable(onPress, role))}
    >
      {holdsElements ? children : keepWhole(inOrder(words), numberOfLines === 1)}
    </Element>
  );
  return holdsElements ? <InsideText value>{text}</InsideText> : text;
}

const pressable = (onPress: () => void, role: TextProps['role']) => ({
  tabIndex: 0,
  onClick: (event: MouseEvent) => {
    // What lies around these words isn't meant.
    event.stopPropagation();
    onPress();
  },
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => clickByKey(event, role),
});

/** Where a line may end inside: "2026-01437", "معلم/ة". */
const BREAKABLE = /(\w[\w.,:]*(?:[-/–][\w.,:]*\w)+|[ء-ي]+\/ة)/;
/** Whatever has several digits, with its sign: "+300", "82%", "10:30", "A-12". */
const FIGURE = /([+−]?\b(?=[\w.,:/–-]*\d)\w(?:[\w.,:/–-]*\w%?|%))/;

/**
 * Browsers break numbers at their hyphens. And where a line is cut short, which is read from the right, they leave out a
 * number's first digits: the 23rd would be the 3rd, 10:30 "30" and 1,200 "200".
 */
function keepWhole(text: string, isOneLine: boolean) {
  const parts = text.split(isOneLine ? FIGURE : BREAKABLE);
  if (parts.length === 1 || parts[1] === text) return text;
  return parts.map((part, index) =>
    index % 2 ? (
      <span key={index} style={whole}>
        {part}
      </span>
    ) : (
      part
    ),
  );
}

const whole = { display: 'inline-block', direction: 'ltr', textDecoration: 'inherit' } as const;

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
  // The dots of a final "ي" hang out of the line below: it is cut at its sides only.
  oneLine: {
    minWidth: 0,
    maxWidth: '100%',
    overflowX: 'clip',
    overflowY: 'visible',
    textOverflow: 'ellipsis',
    whiteSpace: 'nowrap',
    wordWrap: 'normal',
  },
  // The lines that are left out begin right below, so here the dots get as much room as lies between two lines.
  severalLines: {
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    maxWidth: '100%',
    overflow: 'clip',
    textOverflow: 'ellipsis',
    paddingBottom: '0.12em',
    marginBottom: '-0.12em',
  },
  selectable: { userSelect: 'text' },
  pressable: { cursor: 'pointer', touchAction: 'manipulation' },
} as Record<string, object>) as Record<string, TextStyle>;
