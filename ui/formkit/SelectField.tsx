import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { FieldFrame } from '../inputs';
import { OptionButton, type SelectOption } from './OptionButton';
import { SearchableSelect } from './SearchableSelect';

export type { SelectOption };

interface Props {
  label?: string;
  options: readonly SelectOption[];
  value?: string | null;
  onChange: (id: string) => void;
  loading?: boolean;
  /** Why the choices could not be read; it stands in their place. */
  error?: string | null;
  /** With it, a press on the failure of a searchable field reads the choices again. */
  onRetry?: () => void;
  emptyText?: string;
  /** Folds the choices into a list with a search box. */
  searchable?: boolean;
  placeholder?: string;
}

export function SelectField({ label, ...choice }: Props) {
  return (
    <FieldFrame kind="form" label={label}>
      <Choices label={label} {...choice} />
    </FieldFrame>
  );
}

function Choices({ loading, error, onRetry, searchable, placeholder = 'اختر…', ...choice }: Props) {
  const { label, options, value, onChange, emptyText = 'لا توجد خيارات' } = choice;
  if (loading) return <Text style={styles.note}>...جارٍ التحميل</Text>;
  if (error && searchable && onRetry) {
    return <SearchableSelect {...choice} placeholder={placeholder} failure={error} onRetry={onRetry} />;
  }
  if (error) return <Text style={styles.error}>{error}</Text>;
  if (searchable) return <SearchableSelect {...choice} placeholder={options.length > 0 ? placeholder : emptyText} />;
  if (options.length === 0) return <Text style={styles.note}>{emptyText}</Text>;
  return (
    <View role="radiogroup" aria-label={label} style={styles.options}>
      {options.map((option) => (
        <OptionButton
          key={option.id}
          label={option.label}
          chosen={option.id === value}
          onPress={() => onChange(option.id)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { ...typography.caption, color: colors.textMuted },
  error: { ...typography.body, color: colors.danger },
  options: { gap: spacing.xs },
});
