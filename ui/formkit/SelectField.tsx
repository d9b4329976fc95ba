/*
 * Puts a choice from a list into a form field, either as a visible radio group or as a searchable
 * select. The frame draws the label and hint, `ReadChoices` holds the options back while they load
 * or after a failure, and only then does `Choices` pick how to show them.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { ChoiceGroup } from '../board';
import { FieldFrame } from '../inputs';
import { OptionButton, type SelectOption } from './OptionButton';
import { type ChoicesRead, ReadChoices } from './ReadChoices';
import { SearchableSelect } from './SearchableSelect';

export type { SelectOption };

interface Props extends ChoicesRead {
  label?: string;
  hint?: string;
  options: readonly SelectOption[];
  value?: string | null;
  onChange: (id: string) => void;
  emptyText?: string;
  /** Opens the options in a searchable list instead of showing them all. */
  searchable?: boolean;
  placeholder?: string;
}

/**
 * The label goes to both the frame and `Choices`, which names the radio group or the select's
 * window with it. The hint stays with the frame, so it isn't shown twice.
 */
export function SelectField({ label, hint, ...choice }: Props) {
  return (
    <FieldFrame kind="form" label={label} hint={hint}>
      <ReadChoices {...choice}>
        <Choices label={label} {...choice} />
      </ReadChoices>
    </FieldFrame>
  );
}

function Choices({ searchable, placeholder = 'اختر…', ...choice }: Props) {
  const { label, options, value, onChange, emptyText = 'لا توجد خيارات' } = choice;
  // With no options the select is disabled, and `emptyText` takes the placeholder's place to say
  // why.
  if (searchable) return <SearchableSelect {...choice} placeholder={options.length > 0 ? placeholder : emptyText} />;
  if (options.length === 0) return <Text style={styles.note}>{emptyText}</Text>;
  return (
    <ChoiceGroup label={label} style={styles.options}>
      {options.map((option) => (
        <OptionButton
          key={option.id}
          label={option.label}
          chosen={option.id === value}
          onPress={() => onChange(option.id)}
        />
      ))}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.caption, color: colors.textMuted },
  options: { gap: spacing.xs },
});
