/*
 * Renders a controlled text input with the numeric keyboard and passes its raw text to the parent.
 * Nothing here parses or checks the text, because a numeric keyboard doesn't rule out other
 * characters; callers read the number and set `invalid` themselves.
 */
import { StyleSheet, View } from 'react-native';

import { Text, TextInput, theme } from '../../../ui';

/**
 * Those not named in the signature are spread onto the input first, so the settings written after
 * them win.
 */
interface Props {
  value: string;
  onChange: (text: string) => void;
  label: string;
  placeholder: string;
  /** Shown after the number. */
  unit?: string;
  /**
   * Colours the underline and marks the input for screen readers; it doesn't block submitting.
   */
  invalid?: boolean;
  autoFocus?: boolean;
  onSubmit?: () => void;
  testID: string;
}

/** An input for a short number, with its unit. */
export function NumberField({ value, onChange, label, unit, invalid = false, onSubmit, ...input }: Props) {
  const { glassLine, danger, ink2 } = theme();
  return (
    <View style={styles.row}>
      <TextInput
        {...input}
        value={value}
        onChangeText={onChange}
        accessibilityLabel={label}
        aria-invalid={invalid || undefined}
        keyboardType="numeric"
        onSubmitEditing={onSubmit}
        style={[styles.input, { borderBottomColor: invalid ? danger : glassLine }]}
      />
      {!!unit && <Text style={{ color: ink2 }}>{unit}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: { flex: 1, minWidth: 0, height: 44, borderBottomWidth: 1.5, fontSize: 16 },
});
