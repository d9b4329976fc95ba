/*
 * Builds a list row in up to three layers. `Row` puts any controls beside the main part,
 * `PlainRow` decides whether that part is pressable, and `RowContent` draws the inside.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Press } from './Press';
import { RowContent, type RowContentProps } from './RowContent';

interface Props extends RowContentProps {
  highlighted?: boolean;
  /** For a row that acts as a checkbox. */
  checked?: boolean;
  /** Buttons and switches beside the row's own pressable area. */
  controls?: ReactNode;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * `style` and `testID` belong to the outermost element, so with controls they go to the wrapper
 * and not to the inner row. The controls are siblings of the pressable area, which keeps a press
 * on a switch from pressing the row too.
 */
export function Row({ controls, style, testID, ...row }: Props) {
  if (!controls) return <PlainRow {...row} style={style} testID={testID} />;
  return (
    <View style={[styles.withControls, style]} testID={testID}>
      <PlainRow {...row} style={styles.main} />
      {controls}
    </View>
  );
}

function PlainRow(props: Omit<Props, 'controls'>) {
  // A checked row is filled unless the caller passes `highlighted` as false.
  const { checked, highlighted = checked, onPress, onLongPress, style, testID, ...content } = props;
  const filled = { backgroundColor: theme().primarySoft };
  // By default a chevron appears only on a row that has `onPress` and isn't a checkbox. `content`
  // is spread after it, so the caller's own `chevron` wins.
  const row = {
    testID,
    style: [styles.row, highlighted && filled, style],
    children: <RowContent chevron={!!onPress && checked === undefined} {...content} />,
  };
  if (!onPress && !onLongPress) return <View {...row} />;
  // An unchecked box is still a checkbox, hence the comparison with undefined and not a test for
  // truth.
  const asCheckbox = checked !== undefined && ({ role: 'checkbox', 'aria-checked': checked } as const);
  return <Press {...row} {...asCheckbox} pressedStyle={filled} onPress={onPress} onLongPress={onLongPress} />;
}

const styles = StyleSheet.create({
  withControls: { flexDirection: 'row', alignItems: 'center', paddingEnd: 14 },
  main: { flex: 1, minWidth: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 11,
    // The card around the row clips its content, and would cut off a focus ring outside the row.
    outlineOffset: -6,
  },
});
