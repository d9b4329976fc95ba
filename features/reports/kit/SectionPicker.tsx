/*
 * Lets the user pick one section, either from chips on a card or from a searchable dropdown. Both
 * forms take the same props and report the section's id through onChange; the chosen value stays
 * with the caller. They differ in who handles loading and failure: the chips draw these states
 * themselves, while the dropdown passes them on to SearchableSelect.
 */
import { StyleSheet, View } from 'react-native';

import { Chip, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { spacing, typography } from '../../../ui/charts/palette';
import { SearchableSelect } from '../../../ui/formkit/SearchableSelect';
import { Surface } from '../../../ui/student';
import type { SectionOption } from '../../academic/sectionOptions';
import { optionLabel } from './scope';
import { m10Strings } from './texts';

interface Props {
  options: readonly SectionOption[];
  /**
   * An id that is not among the options marks no chip.
   */
  value: string | null;
  onChange: (id: string) => void;
  loading?: boolean;
  isError?: boolean;
  /**
   * Also decides the wording of a failure: without it the user is told that there are no sections,
   * as there is nothing to press.
   */
  onRetry?: () => void;
  hint?: string;
  variant?: 'chips' | 'dropdown';
}

const { section, noSections, sectionsError } = m10Strings.filters;

export function SectionPicker({ variant = 'chips', ...choice }: Props) {
  return variant === 'dropdown' ? <SectionDropdown {...choice} /> : <SectionChips {...choice} />;
}

/**
 * SearchableSelect knows nothing of sections, so each option is reduced to an id and a label. The
 * failure text is passed only while isError is set.
 */
function SectionDropdown({ options, value, onChange, loading, isError, onRetry, hint }: Props) {
  return (
    <View style={styles.dropdown}>
      <SearchableSelect
        label={section}
        placeholder={options.length > 0 ? 'اختر…' : noSections}
        options={options.map((option) => ({ id: option.id, label: optionLabel(option) }))}
        value={value}
        onChange={onChange}
        nothingFound={noSections}
        loading={loading}
        failure={isError ? failureText(onRetry) : undefined}
        onRetry={onRetry}
        hint={hint}
      />
    </View>
  );
}

function SectionChips({ options, value, onChange, loading, isError, onRetry, hint }: Props) {
  const { ink, ink2, danger } = theme();
  const note = [typography.caption, { color: ink2 }];

  // Loading comes first, so that a failure gives way while a new attempt is loading. The failure
  // comes before the empty list, because a failed request may leave the options empty as well, and
  // the offer to retry would then be lost.
  const choices = () => {
    if (loading) return <Text style={note}>…جارٍ التحميل</Text>;
    if (isError) {
      return (
        <Press disabled={!onRetry} onPress={onRetry} style={styles.retry}>
          <Text style={[typography.caption, { color: danger }]}>{failureText(onRetry)}</Text>
        </Press>
      );
    }
    // Reached only when the sections have loaded without an error, so here an empty list really
    // means that there are none.
    if (options.length === 0) return <Text style={note}>{noSections}</Text>;
    return (
      <View style={styles.chips}>
        {options.map((option) => (
          <Chip
            key={option.id}
            stretch
            label={optionLabel(option)}
            active={option.id === value}
            onPress={() => onChange(option.id)}
          />
        ))}
      </View>
    );
  };

  return (
    <Surface style={styles.card}>
      <Text style={[styles.heading, { color: ink }]}>{section}</Text>
      {choices()}
      {!!hint && <Text style={note}>{hint}</Text>}
    </Surface>
  );
}

/**
 * Used by both forms, so they word a failure alike. It can stand below them because they call it
 * when rendering, after the module has been evaluated.
 */
const failureText = (onRetry?: () => void) => (onRetry ? sectionsError : noSections);

const styles = StyleSheet.create({
  dropdown: { gap: spacing.xs },
  card: { gap: spacing.sm },
  heading: { ...typography.body, fontWeight: '600' },
  retry: { minHeight: 44, justifyContent: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
});
