import { StyleSheet } from 'react-native';

import { Chip, ChoiceGroup } from '../board';

interface Props<Key extends string> {
  options: readonly { key: Key; label: string }[];
  value: Key | null | undefined;
  onChange: (key: Key) => void;
  /** Names the group for screen readers. */
  label?: string;
  /** The chips share the full width of the row. */
  stretch?: boolean;
  disabled?: boolean;
  /** Followed by the option's key. */
  testID?: string;
}

/** A single choice among a few options, all of them visible. */
export function ChoiceChips<Key extends string>(props: Props<Key>) {
  const { options, value, onChange, label, stretch, disabled, testID } = props;
  return (
    <ChoiceGroup label={label} style={styles.row}>
      {options.map((option) => (
        <Chip
          key={option.key}
          label={option.label}
          active={option.key === value}
          disabled={disabled}
          onPress={() => onChange(option.key)}
          testID={testID && `${testID}-${option.key}`}
          stretch={stretch}
          style={styles.chip}
        />
      ))}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { height: 44, minWidth: 44, justifyContent: 'center' },
});
