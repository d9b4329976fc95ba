/*
 * Centres its children over a rough circle of a fixed size. The circle is positioned absolutely
 * and comes first, so it neither shifts the children nor covers them.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ChalkCircle } from './ChalkCircle';

interface Props extends ComponentProps<typeof ChalkCircle> {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** An icon, initials or a number in the middle of a hand-drawn circle. */
export function ChalkDisc({ children, style, ...circle }: Props) {
  // `style` comes last and can override the size set here.
  return (
    <View style={[styles.disc, { width: circle.size, height: circle.size }, style]}>
      <ChalkCircle {...circle} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', flexShrink: 0 },
});
