import type { CSSProperties } from 'react';
import { unstable_createElement as createElement, useLocaleContext } from 'react-native-web';

/** For elements that the app hands to the browser itself: the attributes that make one look as a style says. */
export function useLook(style: unknown): { className?: string; style?: CSSProperties } {
  const { direction } = useLocaleContext();
  const { props } = createElement('div', { style }, { writingDirection: direction });
  return { className: props.className, style: props.style };
}
