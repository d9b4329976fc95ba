/*
 * Draws a chosen value with a cross after it, and makes the whole tag one button. It holds no
 * state, so the tag stays until the parent stops rendering it.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { Icon } from '../icons';

interface Props {
  /**
   * Placed inside a `Text`, so it should be a string or nested text. The label is required because
   * the visible value does not say that a press removes it.
   */
  children: ReactNode;
  'aria-label': string;
  onRemove: () => void;
  testID?: string;
}

/** A chosen value as a tag. Pressing it removes the value. */
export function ChoiceTag({ children, onRemove, ...rest }: Props) {
  const { secondary, secondarySoft, ink, ink2 } = theme();
  return (
    <Press
      onPress={onRemove}
      {...rest}
      style={[styles.tag, { borderColor: alpha(secondary, 0.7), backgroundColor: secondarySoft }]}
      pressedStyle={{ opacity: 0.8 }}
    >
      <Text numberOfLines={1} style={[styles.text, { color: ink }]}>
        {children}
      </Text>
      <Icon name="x" size={13} color={ink2} />
    </Press>
  );
}

/**
 * A long value shrinks and is cut to one line within the full width, which keeps the cross
 * visible.
 */
const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 30,
    maxWidth: '100%',
    paddingHorizontal: 10,
    borderWidth: 1.2,
    borderStyle: 'dashed',
    borderRadius: 8,
  },
  text: { flexShrink: 1, fontSize: 12.5, fontWeight: '600' },
});
