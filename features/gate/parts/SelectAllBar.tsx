import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';

interface Props {
  selectedCount: number;
  /** How many records a press selects. */
  actionCount: number;
  allSelected: boolean;
  onToggleAll: () => void;
  /** The noun for the selected records: "طالب". */
  noun: string;
  /** Whether a search hides some of the records. */
  filtered?: boolean;
}

/** The bar above a list with checkboxes that selects or deselects them all. */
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
