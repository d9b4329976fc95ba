/*
 * Wraps its children in a pressable area and draws a chalk frame around them once the area's size
 * is known. The caller supplies the press handlers and the label, while size, frame and pressed
 * colour are settled here.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { ChalkFrame, useLayoutSize } from '../../../ui/chalk';

interface Props {
  'aria-label': string;
  testID: string;
  onPress: () => void;
  onLongPress?: () => void;
  children: ReactNode;
}

/** A pressable word in a hand-drawn frame. */
export function FramedPress({ children, ...press }: Props) {
  // `size` is empty until the first layout has been measured, so the children appear first and the
  // frame follows.
  const [size, measured] = useLayoutSize();
  const { primary, primarySoft } = theme();
  return (
    <Press {...press} {...measured} style={styles.word} pressedStyle={{ backgroundColor: primarySoft }}>
      {size && <ChalkFrame w={size.w} h={size.h} radius={12} color={primary} />}
      {children}
    </Press>
  );
}

/**
 * `borderRadius` repeats the frame's `radius` of 12, so that the pressed background follows the
 * drawn corners; change both together.
 */
const styles = StyleSheet.create({
  word: {
    minWidth: 56,
    maxWidth: '100%',
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 12,
  },
});
