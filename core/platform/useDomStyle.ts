import type { CSSProperties } from 'react';
import { unstable_createElement as createElement, useLocaleContext } from 'react-native-web';

/** The class name and inline style for a React Native style, for DOM elements that the app renders itself. */
export function useDomStyle(style: unknown): { className?: string; style?: CSSProperties } {
  const { direction } = useLocaleContext();
  const { props } = createElement('div', { style }, { writingDirection: direction });
  return { className: props.className, style: props.style };
}
