import { StyleSheet, View } from 'react-native';

import { Chip } from '../../../ui';

interface Props<Key extends string> {
  options: readonly { key: Key; label: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** Followed by the option's key. */
  testID?: string;
}

/** What a list is narrowed down by: one of a few, which share the row. */
export function ChoiceChips<Key extends string>({ options, value, onChange, testID }: Props<Key>) {
  return (
    <View style={styles.row}>
      {options.map(({ key, label }) => (
        <Chip
          key={key}
          label={label}
          active={key === value}
          onPress={() => onChange(key)}
          testID={testID && `${testID}-${key}`}
          style={styles.chip}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { flexGrow: 1, minHeight: 44, justifyContent: 'center' },
});
