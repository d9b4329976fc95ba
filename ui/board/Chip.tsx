/*
 * Draws pill-shaped choices and the row that holds them. A chip keeps no state: the caller passes
 * `active`, which picks the colours and reaches screen readers as `aria-selected`. The row scrolls
 * sideways or wraps, depending on the window's width.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { CONTENT_MAX_WIDTH } from '../../core/theme/tokens';
import { notCounted, TellChosen } from '../../core/unsavedForms';
import { Icon, type IconName } from '../icons';
import { Press } from './Press';
import { R } from './shape';

interface ChipProps {
  label: string;
  active?: boolean;
  /** Grows into the row's free width. */
  stretch?: boolean;
  onPress?: () => void;
  disabled?: boolean;
  icon?: IconName;
  role?: 'tab';
  /** For screen readers, where the label alone doesn't say enough. */
  'aria-label'?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * What isn't named here, such as `role`, `aria-label` and `testID`, goes on to `Press` through
 * `rest`. The caller's `style` comes last in the list, so it wins over the active and disabled
 * looks.
 */
export function Chip({ label, active = false, stretch, onPress, disabled, icon, style, ...rest }: ChipProps) {
  const { primary, onPrimary, glassLine, ink2 } = theme();
  const color = active ? onPrimary : ink2;
  return (
    <Press
      onPress={onPress}
      disabled={disabled}
      aria-selected={active}
      {...rest}
      style={[
        styles.chip,
        stretch && styles.stretched,
        active
          ? { backgroundColor: primary, borderColor: 'transparent' }
          : { borderStyle: 'dashed', borderColor: glassLine },
        disabled && styles.disabled,
        style,
      ]}
    >
      {icon && <Icon name={icon} size={15} color={color} />}
      <Text style={[styles.label, { color }]} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

interface ScrollerProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * A row of chips that choose what a page shows, up to the edges of a page padded by 16. It wraps on a wide window, where
 * a mouse can't swipe.
 */
export function ChipScroller({ children, style }: ScrollerProps) {
  // Both layouts below show these same wrapped chips, so `notCounted` applies whichever one is
  // chosen.
  const chips = <TellChosen value={notCounted}>{children}</TellChosen>;
  if (useWindowDimensions().width > CONTENT_MAX_WIDTH) return <View style={[styles.wrapped, style]}>{chips}</View>;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.scroller, style]}
      contentContainerStyle={styles.chips}
    >
      {chips}
    </ScrollView>
  );
}

/**
 * The scroller's margin of -16 cancels the page's padding so that chips slide to the very edge,
 * and the 16 of padding in `chips` puts the first one back in line with the page. Change the two
 * together. `wrapped` stays inside the page's padding and needs neither.
 */
const styles = StyleSheet.create({
  chip: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: R.pill,
  },
  stretched: { flexGrow: 1, justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  label: { flexShrink: 1, fontSize: 13, fontWeight: '600' },
  scroller: { flexGrow: 0, marginHorizontal: -16 },
  wrapped: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 2 },
  chips: { gap: 8, paddingHorizontal: 16, paddingVertical: 2 },
});
