import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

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

/** A word on the board that can be pressed, in a frame drawn by hand. */
export function FramedPress({ children, ...press }: Props) {
  return (
    <Press {...press} style={styles.word} pressedStyle={{ backgroundColor: theme().primarySoft }}>
      <Frame />
      {children}
    </Press>
  );
}

/** Measures itself, so that a board full of words isn't drawn a second time for its frames. */
function Frame() {
  const [size, onLayout] = useLayoutSize();
  return (
    <View onLayout={onLayout} style={styles.frame}>
      {size && <ChalkFrame w={size.w} h={size.h} radius={12} color={theme().primary} />}
    </View>
  );
}

const styles = StyleSheet.create({
  word: {
    minWidth: 56,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 12,
  },
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
