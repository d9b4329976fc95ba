/*
 * Draws the kit's button from a label, optional icons and a variant. `lookOf` turns the variant
 * into a box style and a text colour from the current theme, and `DButton` layers these with the
 * size, the width and the caller's style. The same box and face then go into a `Press`, or into a
 * plain view when there is no `onPress`.
 */
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { readableOn, theme } from '../../core/theme/engine';
import { Icon, type IconName } from '../icons';
import { Press } from './Press';
import { R } from './shape';

export type ButtonVariant = 'primary' | 'soft' | 'ghost' | 'success' | 'danger' | 'onHero';

interface Props {
  label: string;
  /** Left out where the surrounding element handles the press; the button is then hidden from screen readers. */
  onPress?: () => void;
  variant?: ButtonVariant;
  icon?: IconName;
  iconAfter?: IconName;
  small?: boolean;
  /** Full width. The label may take two lines, because a truncated amount would read as a different one. */
  block?: boolean;
  disabled?: boolean;
  loading?: boolean;
  /** Darkens the dashes of a ghost button. */
  dashed?: boolean;
  textColor?: string;
  /** For screen readers, where the label alone doesn't say enough. */
  'aria-label'?: string;
  /** Tells buttons with the same label apart for screen readers. */
  accessibilityHint?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function DButton(props: Props) {
  const { label, onPress, variant = 'primary', icon, iconAfter, small, block, dashed, style, testID } = props;
  const { disabled = false, loading = false } = props;
  // Loading blocks presses and dims the button just as `disabled` does; it also swaps the face for
  // a spinner and sets `aria-busy`.
  const busy = disabled || loading;
  const look = lookOf(variant, dashed);
  // Colours the label, both icons and the spinner alike.
  const color = props.textColor ?? look.color;
  const iconSize = small ? 15 : 18;

  const width = block && [styles.block, small && styles.smallBlock];
  // Later entries win, so the order matters. A small block button gets height 36 from `small`,
  // then `auto` from `block`, and its minimum falls from 48 to 36 through `smallBlock`. `busy`
  // stands last so that its opacity holds over the caller's.
  const box = [styles.button, small && styles.small, width, look.box, style, busy && styles.busy];
  const face = loading ? (
    <ActivityIndicator size="small" color={color} aria-hidden />
  ) : (
    <>
      {icon && <Icon name={icon} size={iconSize} color={color} />}
      <Text
        style={[styles.label, font(700, 'display'), { fontSize: small ? 13.5 : 16, color }]}
        numberOfLines={block ? 2 : 1}
      >
        {label}
      </Text>
      {iconAfter && <Icon name={iconAfter} size={iconSize} color={color} />}
    </>
  );

  if (!onPress) {
    return (
      <View aria-hidden testID={testID} style={box}>
        {face}
      </View>
    );
  }
  // The name is given explicitly because the spinner has no text that a screen reader could take
  // it from.
  return (
    <Press
      onPress={onPress}
      disabled={busy}
      aria-busy={loading}
      aria-label={props['aria-label'] ?? label}
      accessibilityHint={props.accessibilityHint}
      testID={testID}
      style={box}
    >
      {face}
    </Press>
  );
}

function lookOf(variant: ButtonVariant, dashed?: boolean): { box: ViewStyle; color: string } {
  const colors = theme();
  switch (variant) {
    // The preferred text colour passes through `readableOn` with the fill, since a brand may be
    // too pale or too dark for it; DButton.test.tsx holds the result to a contrast of 4.5.
    case 'soft':
      return {
        box: { backgroundColor: colors.primarySoft, borderWidth: 1, borderColor: alpha(colors.primary, 0.35) },
        color: readableOn(colors.primarySoft, colors.primaryText),
      };
    case 'ghost':
      return {
        box: { borderWidth: 1.5, borderStyle: 'dashed', borderColor: dashed ? colors.ink3 : colors.glassLine },
        color: colors.ink,
      };
    case 'success':
      return { box: { backgroundColor: colors.success }, color: colors.onStatus };
    case 'danger':
      return { box: { backgroundColor: colors.danger }, color: colors.onStatus };
    // The primary look turned inside out, because a hero card is itself filled with the brand's
    // colour.
    case 'onHero':
      return { box: { backgroundColor: colors.onPrimary }, color: colors.primary };
    default:
      return { box: { backgroundColor: colors.primary }, color: colors.onPrimary };
  }
}

/**
 * `block` replaces the fixed height with a minimum: one line keeps the usual 48, and a second line
 * can make the button grow. `flexShrink` lets a long label be cut short instead of pushing the
 * icons out.
 */
const styles = StyleSheet.create({
  button: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 18,
    borderRadius: R.md,
  },
  small: { height: 36, gap: 6, paddingHorizontal: 14, borderRadius: R.sm },
  block: { alignSelf: 'stretch', height: 'auto', minHeight: 48, paddingVertical: 4 },
  smallBlock: { minHeight: 36 },
  label: { flexShrink: 1, textAlign: 'center' },
  busy: { opacity: 0.5 },
});
