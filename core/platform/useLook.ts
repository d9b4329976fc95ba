import type { CSSProperties } from 'react';
import { StyleSheet } from 'react-native';
import { useLocaleContext } from 'react-native-web';

type Resolve = (style: unknown, options: { writingDirection: string }) => [className: string, style?: CSSProperties];

/**
 * For elements that the app hands to the browser itself: the attributes that make one look as a style says. Only a
 * browser's style sheet is also the function that knows them.
 */
export function useLook(style: unknown) {
  const { direction } = useLocaleContext();
  const [className, inline] = (StyleSheet as unknown as Resolve)(style, { writingDirection: direction });
  return { className, style: inline };
}
