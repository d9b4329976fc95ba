/*
 * Shows rows with a chalk rule between neighbours, in a card or bare. Children are flattened
 * first, so that rules and the check for an empty group go by rows, not by wrappers. `GroupItem`
 * instead gives a single row its own card.
 */
import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { ChalkRule } from '../chalk';
import { Glass } from './Glass';

interface GroupCardProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Without the card: just the rows and the rules between them. */
  bare?: boolean;
}

export function GroupCard({ children, style, bare }: GroupCardProps) {
  const rows = flatten(children);
  if (rows.length === 0) return null;

  const { ink } = theme();
  const ruled = rows.map(({ key, row }, index) => (
    <Fragment key={key}>
      {index > 0 && <ChalkRule color={ink} opacity={0.16} style={styles.rule} />}
      {row}
    </Fragment>
  ));
  return bare ? <View style={style}>{ruled}</View> : <Glass style={[styles.clipped, style]}>{ruled}</Glass>;
}

/** The children as a flat list, with fragments unwrapped and empty children left out. */
function flatten(children: ReactNode, group = ''): { key: string; row: ReactNode }[] {
  // `toArray` drops null and booleans and gives elements keys by position, but leaves fragments
  // whole, hence the recursion.
  return Children.toArray(children).flatMap((row, index) => {
    if (!isValidElement<{ children?: ReactNode }>(row)) return [{ key: `${group}${index}`, row }];
    // The fragment's key goes in front, since rows in different fragments may have equal keys:
    // `.0` inside `.2` becomes `.2.0`.
    const key = `${group}${row.key}`;
    return row.type === Fragment ? flatten(row.props.children, key) : [{ key, row }];
  });
}

interface GroupItemProps {
  index: number;
  count: number;
  children?: ReactNode;
}

export function GroupItem({ index, count, children }: GroupItemProps) {
  // With a count of 3, the items at 0 and 1 get the gap below and the last gets none.
  return <Glass style={[styles.clipped, index < count - 1 && styles.followed]}>{children}</Glass>;
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  rule: { marginHorizontal: 12 },
  followed: { marginBottom: 8 },
});
