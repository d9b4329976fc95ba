import { type AriaAttributes, createContext, isValidElement, type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { alignStart } from '../platform/direction';
import { useLook } from '../platform/useLook';
import { assertBrandStyleSheet } from '../theme/legacy';
import { typeset } from './fonts';

assertBrandStyleSheet();

interface Props extends AriaAttributes {
  accessibilityLiveRegion?: AriaAttributes['aria-live'];
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  role?: 'heading';
  selectable?: boolean;
  testID?: string;
  children?: ReactNode;
  /** For phones: a browser has no such thing. */
  adjustsFontSizeToFit?: boolean;
  minimumFontScale?: number;
}

const InsideText = createContext(false);

/** One element of the browser's own: the platform's text takes six components for it, and most of a screen is text. */
export function Text(props: Props) {
  const { style, numberOfLines = 0, role, selectable, testID, children, ...rest } = props;
  const { accessibilityLiveRegion: live, adjustsFontSizeToFit: _, minimumFontScale: __, ...aria } = rest;
  const nested = useContext(InsideText);
  const look = useLook([
    nested ? styles.nested$raw : styles.text$raw,
    numberOfLines === 1 && styles.oneLine,
    numberOfLines > 1 && [styles.severalLines, { WebkitLineClamp: numberOfLines }],
    style,
    typeset(style),
    selectable && styles.selectable,
  ]);
  const Element = nested ? 'span' : role === 'heading' ? 'h1' : 'div';
  const text = (
    // Each text is read by its own first letter, so that a Latin name doesn't scatter its punctuation.
    <Element {...aria} {...look} aria-live={live} dir={nested ? undefined : 'auto'} data-testid={testID}>
      {children}
    </Element>
  );
  return [children].flat().some(isValidElement) ? <InsideText value>{text}</InsideText> : text;
}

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
  // The ending makes one class of the whole style, which every other one outdoes.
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
} as Record<string, object>) as Record<string, TextStyle>;
