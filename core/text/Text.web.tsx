import { createContext, isValidElement, type KeyboardEvent, type MouseEvent, useContext } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { clickByKey } from '../platform/clickByKey';
import { alignStart } from '../platform/direction';
import { useLook } from '../platform/useLook';
import { assertBrandStyleSheet } from '../theme/legacy';
import { typeset } from './fonts';
import type { TextProps } from './textProps';

assertBrandStyleSheet();

const InsideText = createContext(false);

/** One element of the browser's own: the platform's text takes six components for it, and most of a screen is text. */
export function Text(props: TextProps) {
  const { style, numberOfLines = 0, onPress, role = onPress && 'link', selectable, testID, children } = props;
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
  const Element = nested ? 'span' : role === 'heading' ? 'h1' : 'div';
  const text = (
    <Element
      {...look}
      // A name for nothing in particular isn't read: the text is then the picture of what the name says.
      role={role === 'heading' ? undefined : (role ?? (label && 'img'))}
      aria-label={label}
      aria-hidden={hidden}
      aria-live={live}
      // Each text is read by its own first letter, so that a Latin name doesn't scatter its punctuation.
      dir={nested ? undefined : 'auto'}
      data-testid={testID}
      {...(onPress && pressable(onPress, role))}
    >
      {children}
    </Element>
  );
  return [children].flat().some(isValidElement) ? <InsideText value>{text}</InsideText> : text;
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
  oneLine: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap', wordWrap: 'normal' },
  severalLines: {
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    maxWidth: '100%',
    overflow: 'clip',
    textOverflow: 'ellipsis',
  },
  selectable: { userSelect: 'text' },
  pressable: { cursor: 'pointer', touchAction: 'manipulation' },
} as Record<string, object>) as Record<string, TextStyle>;
