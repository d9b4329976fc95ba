import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ChalkCircle } from './ChalkCircle';

interface Props extends ComponentProps<typeof ChalkCircle> {
  children: ReactNode;
  /** For screen readers, where no text beside it says the same. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** An icon, initials or a number in the middle of a hand-drawn circle. */
export function ChalkDisc({ children, label, style, ...circle }: Props) {
  const spoken = label !== undefined && ({ accessible: true, role: 'img', 'aria-label': label } as const);
  return (
    <View {...spoken} style={[styles.disc, { width: circle.size, height: circle.size }, style]}>
      <ChalkCircle {...circle} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', flexShrink: 0 },
});
