import { StyleSheet } from 'react-native';

import { bestOn } from '../../../core/theme/color';
import { readableOn } from '../../../core/theme/engine';
import { font, Text } from '../../../ui';
import { ChoiceGroup, Press } from '../../../ui/board';
import { type AttendanceStatus, STATUSES } from '../records';
import { pickerColors, STATUS_LOOKS } from '../statuses';

interface Props {
  /** Names the group for screen readers. */
  label: string;
  value: AttendanceStatus | null | undefined;
  /** Also called when the current status is pressed again. */
  onChange: (status: AttendanceStatus) => void;
  /** The fixed colours of charts, or those of the theme. */
  colors: keyof typeof pickerColors;
  /** Each button appends its status. */
  testID?: string;
}

export const StatusPicker = ({ label, value, onChange, colors, testID }: Props) => (
  <ChoiceGroup label={label} style={styles.row}>
    {STATUSES.map((status) => {
      const chosen = status === value;
      const { solid, soft } = pickerColors[colors](status);
      return (
        <Press
          key={status}
          aria-selected={chosen}
          onPress={() => onChange(status)}
          style={[styles.cell, { backgroundColor: chosen ? solid : soft }, chosen && styles.raised]}
          testID={testID && `${testID}-${status}`}
        >
          <Text
            numberOfLines={1}
            style={[styles.label, font(700), { color: chosen ? bestOn(solid) : readableOn(soft, solid) }]}
          >
            {STATUS_LOOKS[status].label}
          </Text>
        </Press>
      );
    })}
  </ChoiceGroup>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  // Without padding, so that the longest label stays whole on the narrowest phone.
  cell: { flex: 1, minWidth: 0, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  raised: { boxShadow: '0 1px 3px rgba(0,0,0,0.25)' },
  label: { fontSize: 13 },
});
