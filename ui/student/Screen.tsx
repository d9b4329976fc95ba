/*
 * Lays out a page's content in a centred column, either inside a ScrollingPage or, with scroll
 * off, in a plain view that fills the space. The scrolling props have no effect in the plain view.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { centeredColumn } from '../../core/theme/tokens';
import { ScrollingPage } from '../kit';
import { spacing } from './tokens';

interface Props extends Pick<ComponentProps<typeof ScrollingPage>, 'onLayout' | 'onScroll' | 'onRefresh'> {
  children?: ReactNode;
  scroll?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A page that has a header above it, so only its lower edge is kept clear. */
export function Screen({ children, scroll = true, contentStyle, ...page }: Props) {
  const { bottom } = useSafeAreaInsets();
  // Order matters: the bottom padding has to follow the general padding to replace it, and
  // contentStyle comes last to override both.
  const content = [styles.content, { paddingBottom: bottom + spacing.xl }, contentStyle];
  if (!scroll) return <View style={[styles.fixed, content]}>{children}</View>;
  return (
    <ScrollingPage contentContainerStyle={content} {...page}>
      {children}
    </ScrollingPage>
  );
}

const styles = StyleSheet.create({
  fixed: { flex: 1 },
  content: { ...centeredColumn, gap: spacing.md, padding: spacing.md },
});
