import { StyleSheet, Switch, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { FieldFrame } from '../inputs';

interface Props {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  hint?: string;
  testID?: string;
}

export function SwitchField({ label, value, onValueChange, hint, testID }: Props) {
  const { primary, onPrimary, line, ink3 } = theme();
  const knob = value ? onPrimary : ink3;
  return (
    <FieldFrame kind="form" hint={hint}>
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <Switch
          accessibilityLabel={label}
          value={value}
          onValueChange={onValueChange}
          trackColor={{ true: primary, false: line }}
          thumbColor={knob}
          // A browser has a colour of its own for the knob of a switch that is on.
          {...{ activeThumbColor: knob }}
          testID={testID}
        />
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  label: { ...typography.body, flex: 1, fontWeight: '600', color: colors.text },
});
