/*
 * Draws one pressable option and holds no state of its own: the parent says whether it is chosen
 * and must change that in response to `onPress`. The choice shows in the background and the
 * label's weight, and also as a check mark where the caller asks for one.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { Press } from '../board';
import { Ionicon } from '../icons';

export interface SelectOption {
  id: string;
  label: string;
}

interface Props {
  label: string;
  chosen: boolean;
  onPress: () => void;
  /** Shows a check mark on the chosen option. */
  checked?: boolean;
}

/** One option of a radio group. */
export function OptionButton({ label, chosen, onPress, checked }: Props) {
  return (
    <Press role="radio" aria-checked={chosen} onPress={onPress} style={[styles.button, chosen && styles.chosen]}>
      <Text style={[styles.label, chosen && styles.chosenLabel]}>{label}</Text>
      {checked && chosen && <Ionicon name="checkmark" size={16} color={theme().primaryText} />}
    </Press>
  );
}

/**
 * A chosen option gets a transparent border instead of none, so its size stays the same when the
 * choice moves.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 44,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.border,
  },
  chosen: { backgroundColor: '#eaf4f1', borderColor: 'transparent' },
  label: { ...typography.body, flex: 1, color: colors.text },
  chosenLabel: { fontWeight: '700' },
});
