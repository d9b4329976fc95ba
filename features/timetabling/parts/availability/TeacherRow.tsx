/*
 * Shows one teacher as a pressable card with a coloured dot, the load and the available slots.
 * `statusOf` decides the status once, and both the dot and the last line follow from it, so they
 * can't disagree.
 */
import { StyleSheet, View } from 'react-native';

import { colors, KitBadge, SectionCard, Text, typography } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { statusOf, type TeacherStatus } from '../../availability';
import type { TeacherAvailability } from '../../records';

/**
 * Typed as a full `Record`, so a status added to `TeacherStatus` won't compile until it has a dot.
 */
const DOTS: Record<TeacherStatus, string> = { overloaded: '🔴', constrained: '🟡', free: '🟢' };

interface Props {
  teacher: TeacherAvailability;
  onPress: () => void;
}

export function TeacherRow({ teacher, onPress }: Props) {
  // Overloaded is tested first and gets a badge in place of the note. The number of windows is
  // therefore shown only for a constrained teacher.
  const status = statusOf(teacher);
  const { teacherName, assignedLoad, availableSlots, windows } = teacher;
  return (
    <SectionCard onPress={onPress} style={styles.card}>
      <Text>{DOTS[status]}</Text>
      <View style={styles.body}>
        <Text style={styles.name} numberOfLines={1}>
          {teacherName}
        </Text>
        <Text style={styles.figures}>
          العبء: {assignedLoad} حصة · المتوفّر: {availableSlots} خانة
        </Text>
        {status === 'overloaded' ? (
          <KitBadge label="عبؤه يتجاوز توفّره" tone="danger" />
        ) : (
          <Text style={styles.note}>{status === 'free' ? 'متوفّر بالكامل' : `${windows.length} نوافذ توفّر`}</Text>
        )}
      </View>
      <Ionicon name="chevron-back" size={18} color={colors.textFaint} />
    </SectionCard>
  );
}

/**
 * `minWidth: 0` lets the column become narrower than its text, so a long name is cut short and
 * doesn't push the chevron out.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  body: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 4 },
  name: { ...typography.subtitle, color: colors.text },
  figures: { ...typography.caption, color: colors.textMuted },
  note: { ...typography.caption, color: colors.textFaint },
});
