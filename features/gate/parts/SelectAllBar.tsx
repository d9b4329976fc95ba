import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';

interface Props {
  selectedCount: number;
  /** How many the press selects. */
  actionCount: number;
  allSelected: boolean;
  onToggleAll: () => void;
  /** What is selected: "طالب". */
  noun: string;
  /** A search hides others. */
  filtered?: boolean;
}

/** Stands over rows that are ticked, for ticking all of them at once. */
export function SelectAllBar({ selectedCount, actionCount, allSelected, onToggleAll, noun, filtered }: Props) {
  const { glass, ink, line, primaryText } = theme();
  const selectAll = `${filtered ? 'تحديد كل النتائج' : 'تحديد الكل'} (${actionCount})`;
  return (
    <View style={[styles.bar, { backgroundColor: glass, borderColor: line }]}>
      <Text style={[styles.count, { color: ink }]} aria-live="polite">
        {selectedCount === 0 ? `لم يُحدَّد أي ${noun}` : `محدَّد: ${selectedCount} ${noun}`}
      </Text>
      <Press onPress={onToggleAll} style={styles.toggle}>
        <Ionicon name={allSelected ? 'close-circle-outline' : 'checkmark-done-outline'} size={18} color={primaryText} />
        <Text style={[styles.toggleLabel, { color: primaryText }]}>{allSelected ? 'إلغاء التحديد' : selectAll}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 14,
  },
  count: { paddingVertical: 10, fontSize: 13, fontWeight: '600' },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  toggleLabel: { fontSize: 13, fontWeight: '600' },
});
