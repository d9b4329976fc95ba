import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { DButton } from './DButton';

interface Props {
  onRefresh: () => void;
  refreshing?: boolean;
  /** Both are handed over by the scroll view, which a refresh control wraps. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function PullRefresh({ onRefresh, refreshing = false, style, children }: Props) {
  return (
    <View style={style}>
      <View style={styles.bar}>
        <DButton label="تحديث" icon="refresh" variant="ghost" small loading={refreshing} onPress={onRefresh} />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'flex-end', paddingHorizontal: 16, paddingVertical: 4 },
});
