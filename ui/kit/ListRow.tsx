import { memo, type ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Glass, RowContent } from '../board';

interface Props {
  title: string;
  subtitle?: string | null;
  subtitleLines?: number;
  leading?: ReactNode;
  trailing?: ReactNode;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A row that is a card of its own. Memoized, because a list re-renders all its rows while it scrolls. */
export const ListRow = memo(function ListRow({ onPress, onLongPress, style, testID, ...content }: Props) {
  return (
    <Glass style={[styles.row, style]} onPress={onPress} onLongPress={onLongPress} testID={testID}>
      <RowContent {...content} chevron={content.trailing == null && !!onPress} />
    </Glass>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 12 },
});
