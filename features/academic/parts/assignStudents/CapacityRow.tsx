import { StyleSheet } from 'react-native';

import { Tag, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';

interface Props {
  capacity: number | null;
  occupied: number;
  /** The number of free places, or null for a section without a limit. */
  free: number | null;
  onPress: () => void;
}

/** How full the section is. Pressing it edits the capacity. */
export function CapacityRow({ capacity, occupied, free, onPress }: Props) {
  const text =
    free === null ? `مشغول ${occupied} · السعة غير محدّدة` : `السعة ${capacity} · مشغول ${occupied} · متاح ${free}`;
  return (
    <Press testID="assign-capacity" onPress={onPress} style={styles.row}>
      <Tag label={text} tone={free === 0 ? 'bad' : 'neutral'} style={styles.tag} />
      <Text style={[styles.link, { color: theme().primaryText }]}>تعديل السعة</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10, minHeight: 44 },
  tag: { alignSelf: 'center', flexShrink: 1 },
  link: { fontSize: 13, fontWeight: '600' },
});
