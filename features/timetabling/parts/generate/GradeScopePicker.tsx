/*
 * Shows a chip for the whole school and one per grade, and reports each tap as a new list of grade
 * ids. The selection belongs to the caller: the picker stores nothing, so a tap shows only after
 * the caller passes the new list back.
 */
import { StyleSheet, View } from 'react-native';

import { colors, radius, Text, theme, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import type { GradeReadiness } from '../../records';

interface Props {
  grades: GradeReadiness[];
  /** Empty means the whole school. */
  selected: string[];
  onChange: (gradeIds: string[]) => void;
  disabled: boolean;
}

/** Chooses the grades to generate, and shows which of them are ready. */
export function GradeScopePicker({ grades, selected, onChange, disabled }: Props) {
  // From the whole school, a tap on a grade selects that grade alone, since the list was empty. Of
  // three grades with two selected, tapping the third gives 3 = 3 and so an empty list: the
  // whole-school chip lights up and the three grade chips go off. Deselecting the last grade ends
  // there too.
  const toggle = (id: string) => {
    const next = selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id];
    // Selecting every grade means the whole school, which is sent as an empty list.
    onChange(next.length === grades.length ? [] : next);
  };
  return (
    <View style={[styles.chips, disabled && styles.disabled]}>
      <ScopeChip label="كل الصفوف" active={selected.length === 0} disabled={disabled} onPress={() => onChange([])} />
      {grades.map(({ gradeId, gradeName, ok, errorCount }) => (
        <ScopeChip
          key={gradeId}
          label={gradeName}
          ok={ok}
          hint={ok ? 'جاهز للتوليد' : `غير جاهز — ${errorCount} خطأ يمنع توليده`}
          active={selected.includes(gradeId)}
          disabled={disabled}
          onPress={() => toggle(gradeId)}
        />
      ))}
    </View>
  );
}

interface ChipProps {
  label: string;
  /**
   * Undefined means that readiness doesn't apply, as for the whole-school chip, and hides the
   * icon. False shows the red one.
   */
  ok?: boolean;
  hint?: string;
  active: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The hint is not drawn; it only joins the label for screen readers, which can't see the colour of
 * the icon. A grade that isn't ready can still be selected, because only `disabled` blocks the
 * tap.
 */
function ScopeChip({ label, ok, hint, active, disabled, onPress }: ChipProps) {
  // Used only while the chip is inactive. On the dark active background the icon takes the label's
  // white.
  const readyColor = ok ? colors.success : colors.danger;
  return (
    <Press
      role="checkbox"
      aria-checked={active}
      aria-label={hint ? `${label}، ${hint}` : label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, { borderColor: theme().glassLine }, active && styles.active]}
    >
      {ok !== undefined && (
        <Ionicon
          name={ok ? 'checkmark-circle' : 'close-circle'}
          size={16}
          color={active ? styles.activeLabel.color : readyColor}
        />
      )}
      <Text style={[styles.label, active && styles.activeLabel]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  disabled: { opacity: 0.5 },
  chip: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.pill,
    backgroundColor: colors.white,
  },
  active: { backgroundColor: colors.brandNavy, borderColor: colors.brandNavy },
  label: { ...typography.caption, color: colors.text },
  activeLabel: { fontWeight: '700', color: colors.white },
});
