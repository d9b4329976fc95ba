/*
 * Edits where each break of the day comes and how long it lasts. The list isn't copied into state:
 * each edit builds a new one for `onChange`, and the rows follow once the caller passes it back.
 * When not `editable`, the selects are disabled and the links to add or remove a break are gone.
 */
import { StyleSheet, View } from 'react-native';

import { colors, Text, TextLink, typography } from '../../../../ui';
import type { BreakRule } from '../../records';
import { breakPositions, withNewBreak } from '../../settingsForm';
import { InlineSelect } from '../InlineSelect';

const LENGTHS = [5, 10, 15, 20, 30, 45, 60].map((value) => ({ value, label: `${value} د` }));

interface Props {
  breaks: BreakRule[];
  periodsPerDay: number;
  editable: boolean;
  onChange: (breaks: BreakRule[]) => void;
}

export function BreaksEditor({ breaks, periodsPerDay, editable, onChange }: Props) {
  // Serves as the options and as the limit: once there are as many breaks as positions, the link
  // to add one disappears.
  const positions = breakPositions(periodsPerDay);
  // Replaces only the rule at `index`, leaving the others as the same objects. With two rules,
  // `change(1, { minutes: 15 })` keeps the first whole and the second's position.
  const change = (index: number, changes: Partial<BreakRule>) =>
    onChange(breaks.map((rule, other) => (other === index ? { ...rule, ...changes } : rule)));
  return (
    <View style={styles.breaks}>
      {breaks.length === 0 && <Text style={styles.none}>لا استراحات.</Text>}
      {breaks.map(({ afterPeriod, minutes }, index) => (
        <View key={index} style={styles.row}>
          <InlineSelect
            title="موضع الاستراحة"
            value={afterPeriod}
            options={positions}
            disabled={!editable}
            onChange={(value) => change(index, { afterPeriod: value })}
          />
          <InlineSelect
            title="مدة الاستراحة"
            value={minutes}
            options={LENGTHS}
            disabled={!editable}
            onChange={(value) => change(index, { minutes: value })}
          />
          {editable && <TextLink label="حذف" onPress={() => onChange(breaks.filter((_, other) => other !== index))} />}
        </View>
      ))}
      {editable && breaks.length < positions.length && (
        <View style={styles.add}>
          <TextLink label="＋ إضافة استراحة" onPress={() => onChange(withNewBreak(breaks, periodsPerDay))} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  breaks: { gap: 10 },
  none: { ...typography.caption, color: colors.textMuted },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  add: { alignItems: 'flex-start', paddingVertical: 8 },
});
