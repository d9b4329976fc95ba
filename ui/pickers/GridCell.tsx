import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { Press } from '../board';

export interface GridCellProps {
  text: string | number;
  /** Read out in place of the text. */
  label?: string;
  selected: boolean;
  disabled?: boolean;
  /** The tab key stops at this one of the whole grid. */
  entry: boolean;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
  textStyle: StyleProp<TextStyle>;
  testID?: string;
  /** What is drawn around the text, laid over the cell. */
  children?: ReactNode;
}

/** One of the many choices of a grid. */
export function GridCell(props: GridCellProps) {
  const { text, label, selected, disabled, onPress, style, textStyle, testID, children } = props;
  return (
    <Press
      aria-label={label}
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={style}
      pressedStyle={{ opacity: 0.7 }}
    >
      {children}
      <Text numberOfLines={1} style={textStyle}>
        {text}
      </Text>
    </Press>
  );
}
