/*
 * Shows the current option's label in a small box and opens the options as radio rows in a centred
 * overlay. The value belongs to the parent: the component remembers only whether the list is open,
 * reports a choice through `onChange`, and shows it once the parent passes it back as `value`.
 * Choosing closes the list, and so does dismissing the overlay, which reports nothing.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { colors, radius, spacing, Text, theme, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { OverlayWindow } from '../../../ui/overlays';

/**
 * `Value` ties the options to the callback, so a caller with numeric options gets a number back
 * without parsing. Option values must be unique even as text, since `String(value)` is the React
 * key: 1 and '1' would collide.
 */
interface Props<Value extends string | number> {
  value: Value;
  options: readonly { value: Value; label: string }[];
  onChange: (value: Value) => void;
  disabled?: boolean;
  /**
   * The default of 84 keeps boxes with short labels from becoming tiny. `TimeWindowRow` passes 0
   * because three of them share a line.
   */
  minWidth?: number;
  title?: string;
  testID?: string;
}

/** A compact select that opens its options in a list. */
export function InlineSelect<Value extends string | number>(props: Props<Value>) {
  const { value, options, onChange, disabled = false, minWidth = 84, title, testID } = props;
  const [isOpen, setOpen] = useState(false);
  // Undefined when no option has this value, for example 5 among the options 1 to 4. The box then
  // shows «—» and no row is checked, but the value itself stays as it is until the user picks
  // another.
  const current = options.find((option) => option.value === value);
  // Pressing the option that is already chosen also calls `onChange`, so callers must accept an
  // unchanged value.
  const choose = (chosen: Value) => {
    setOpen(false);
    onChange(chosen);
  };
  return (
    <>
      <Press
        onPress={() => setOpen(true)}
        disabled={disabled}
        aria-label={title ? `${title}: ${current?.label ?? ''}` : current?.label}
        aria-expanded={isOpen}
        testID={testID}
        style={[styles.box, { minWidth, borderColor: theme().glassLine }, disabled && styles.disabled]}
      >
        <Text style={styles.value} numberOfLines={1}>
          {current?.label ?? '—'}
        </Text>
        <Ionicon name="chevron-down" size={15} color={disabled ? colors.textFaint : colors.textMuted} />
      </Press>
      <OverlayWindow visible={isOpen} placement="center" label={title ?? 'الخيارات'} onClose={() => setOpen(false)}>
        <Choices title={title} value={value} options={options} onChange={choose} />
      </OverlayWindow>
    </>
  );
}

function Choices<Value extends string | number>({
  title,
  value,
  options,
  onChange,
}: Pick<Props<Value>, 'title' | 'value' | 'options' | 'onChange'>) {
  // The hook follows rotation and resizing. A window 800 high limits the sheet to 560; longer
  // lists scroll inside it, and the list's `flexGrow: 0` keeps the sheet short when there are few
  // options.
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.sheet, { maxHeight: 0.7 * height }]}>
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <ScrollView style={styles.list} contentContainerStyle={styles.choices}>
        {options.map((option) => {
          const isChosen = option.value === value;
          return (
            <Press
              key={String(option.value)}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChange(option.value)}
              style={[styles.choice, isChosen && styles.chosen]}
            >
              <Text style={[styles.label, isChosen && styles.chosenLabel]}>{option.label}</Text>
              {isChosen && <Ionicon name="checkmark" size={18} color={colors.brandNavy} />}
            </Press>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 5,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: radius.sm,
    backgroundColor: colors.white,
  },
  disabled: { backgroundColor: colors.sunken, opacity: 0.6 },
  value: { ...typography.body, flexShrink: 1, color: colors.text },
  sheet: {
    width: '100%',
    maxWidth: 380,
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  title: { ...typography.subtitle, color: colors.text },
  list: { flexGrow: 0 },
  choices: { gap: 6 },
  choice: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.sm,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.sm,
  },
  chosen: { backgroundColor: colors.primarySoft, borderColor: colors.primaryBorder },
  label: { ...typography.body, flexShrink: 1, color: colors.text },
  chosenLabel: { fontWeight: '700' },
});
