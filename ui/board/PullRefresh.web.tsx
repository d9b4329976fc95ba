import { cloneElement, type PropsWithChildren, type ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { centeredColumn, radius, spacing } from '../../core/theme/tokens';
import { DButton } from './DButton';

interface Props {
  onRefresh: () => void;
  refreshing: boolean;
  /** The scrolling element, handed over by the scroll view that this controls. */
  children?: ReactElement<PropsWithChildren>;
}

/** A refresh button at the top of the scrolled content. */
export function PullRefresh({ onRefresh, refreshing, children: scroller }: Props) {
  if (!scroller) return null;
  const bar = (
    <View style={[styles.bar, refreshing && styles.inView]}>
      <View style={[styles.button, refreshing && { backgroundColor: theme().bg }]}>
        <DButton label="تحديث" icon="refresh" variant="ghost" small loading={refreshing} onPress={onRefresh} />
      </View>
    </View>
  );
  return cloneElement(scroller, undefined, bar, scroller.props.children);
}

const styles = StyleSheet.create({
  bar: { ...centeredColumn, alignItems: 'flex-end', paddingHorizontal: spacing.md, paddingVertical: 4 },
  button: { borderRadius: radius.sm },
  // Seen from further down too, as on a phone.
  inView: { position: 'sticky', top: 0, zIndex: 2, pointerEvents: 'none' },
} as Record<string, object>) as Record<string, ViewStyle>;
