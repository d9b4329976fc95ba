/*
 * Shows the chosen report scope in a field that opens a sheet of choices. The field and the sheet
 * work from the same ScopeChoice props: the field reads them for its text and state, and the sheet
 * receives them whole. A choice goes to the caller first and then closes the sheet, while the new
 * value comes back through the props.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BottomSheet, Icon, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { ChalkFrame, useLayoutSize } from '../../../ui/chalk';
import { spacing, typography } from '../../../ui/charts/palette';
import { scopeLabel } from './scope';
import { SCOPE_ICONS, type ScopeChoice, ScopeChoices } from './ScopeChoices';
import { m10Strings } from './texts';

interface Props extends ScopeChoice {
  loading?: boolean;
  isError?: boolean;
  onRetry?: () => void;
  hint?: string;
}

const TITLE = 'نطاق التقرير';
const { noSections, sectionsError } = m10Strings.filters;

export function ReportScopePicker({ loading, isError, onRetry, hint, ...choice }: Props) {
  const { options, value, onChange, allowWide } = choice;
  const [open, setOpen] = useState(false);
  // The grade that narrows the list, not the chosen scope. It lives here so that it outlasts the
  // sheet's content, and changing it doesn't call onChange.
  const [gradeId, setGradeId] = useState<string | null>(null);
  // The chalk frame needs the field's size in numbers, so it is missing until the first layout has
  // been measured.
  const [size, measured] = useLayoutSize();
  const { glass, ink, ink2, ink3 } = theme();

  // After a failure the field works as a retry button, so it stays enabled if there is an onRetry,
  // even with no options. Otherwise an empty list disables it, as the sheet would have nothing to
  // offer.
  const disabled = loading || (isError ? !onRetry : options.length === 0);
  // The order matters: loading hides an earlier failure, and a failure that can't be retried reads
  // the same as having no sections. The prompt appears when scopeLabel finds no label for the
  // value.
  const text = () => {
    if (loading) return '…جارٍ التحميل';
    if (isError && onRetry) return sectionsError;
    if (isError || options.length === 0) return noSections;
    return scopeLabel(value, options) ?? (allowWide ? 'اختر المعهد أو صفاً أو شعبة' : 'اختر الشعبة');
  };
  const close = () => setOpen(false);

  return (
    <View style={styles.picker}>
      <Press
        {...measured}
        aria-label={`${TITLE}: ${text()}`}
        testID="report-scope"
        disabled={disabled}
        onPress={isError ? onRetry : () => setOpen(true)}
        style={[styles.field, { backgroundColor: glass }, disabled && styles.disabled]}
      >
        {size && <ChalkFrame w={size.w} h={size.h} color={ink} radius={14} opacity={0.4} />}
        <Icon name={SCOPE_ICONS[value?.kind ?? 'section']} size={18} color={ink2} />
        <Text numberOfLines={1} style={[styles.text, value ? { ...styles.chosen, color: ink } : { color: ink3 }]}>
          {text()}
        </Text>
        <Icon name="chevD" size={16} color={ink3} />
      </Press>
      {!!hint && <Text style={[typography.caption, { color: ink2 }]}>{hint}</Text>}
      <BottomSheet title={TITLE} visible={open} onClose={close} holdsList>
        <ScopeChoices
          {...choice}
          gradeId={gradeId}
          onGrade={setGradeId}
          onChange={(scope) => {
            // This handler stands after the spread props and so replaces the caller's onChange,
            // which it has to call itself.
            onChange(scope);
            close();
          }}
        />
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: spacing.xs },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 50,
    paddingHorizontal: spacing.md,
    borderRadius: 14,
  },
  disabled: { opacity: 0.6 },
  text: { ...typography.body, flex: 1 },
  chosen: { fontWeight: '600' },
});
