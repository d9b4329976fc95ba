/*
 * Lays out a glass card with leading content, two texts and trailing content. The press handlers
 * and `testID` go to the card as a whole.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Chevron, Glass, RowText } from '../board';

interface Props {
  title: string;
  subtitle?: string | null;
  subtitleLines?: number;
  leading?: ReactNode;
  /**
   * Null or undefined gives a row with `onPress` its chevron; false leaves the end empty. A row
   * with only `onLongPress` gets no chevron.
   */
  trailing?: ReactNode;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A row that is a card of its own. */
export function ListRow({ title, subtitle, subtitleLines, leading, trailing, style, ...press }: Props) {
  return (
    <Glass style={[styles.row, style]} {...press}>
      {leading}
      <RowText title={title} subtitle={subtitle} subtitleLines={subtitleLines} />
      {trailing ?? (press.onPress && <Chevron />)}
    </Glass>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 12 },
});
