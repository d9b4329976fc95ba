/*
 * Compares a teacher's load with the slots they are available for, and shows both numbers under
 * the name. When the load is larger, it adds a warning with a button to the teacher's assignments,
 * because the shortage can be solved from either side: more availability or fewer lessons. It
 * computes neither number, so the caller must pass fresh ones after an edit.
 */
import { StyleSheet, View } from 'react-native';

import { colors, DButton, radius, Text, typography } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { useOpenOtherFeature } from '../useOpenOtherFeature';

interface Props {
  name: string;
  /**
   * Counted in lessons, while `available` is counted in slots. They can be compared directly
   * because one lesson takes one slot.
   */
  load: number;
  available: number;
}

/** Updated with every edit, so that people see when the teacher's hours are enough. */
export function AvailabilityFigures({ name, load, available }: Props) {
  const jumpTo = useOpenOtherFeature();
  // Equal numbers are enough: 20 lessons in 20 slots stay green, and 21 in 20 turn red and open
  // the warning.
  const isOverloaded = load > available;
  return (
    <View style={styles.figures}>
      <Text role="heading" style={styles.name}>
        {name}
      </Text>
      <View style={styles.line}>
        <Text style={styles.figure}>العبء: {load} حصة</Text>
        <Text style={styles.bar}>|</Text>
        <Text style={[styles.figure, isOverloaded && styles.tooFew]}>المتوفّر: {available} خانة</Text>
        <Text>{isOverloaded ? '🔴' : '🟢'}</Text>
      </View>
      {isOverloaded && (
        <View style={styles.danger}>
          <Ionicon name="alert-circle" size={20} color={colors.danger} />
          <View style={styles.body}>
            <Text style={styles.figure}>
              عبء الأستاذ ({load}) يتجاوز توفّره ({available}) — التوليد سيفشل. وسّع نوافذ التوفّر أو أنقِص إسناداته.
            </Text>
            <DButton
              label="إسنادات الأستاذ"
              variant="ghost"
              small
              style={styles.link}
              onPress={() => jumpTo('AcademicAdmin', 'TeachingAssignments')}
            />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  figures: { gap: 8 },
  name: { ...typography.heading, color: colors.text },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  figure: { ...typography.body, color: colors.text },
  bar: { ...typography.body, color: colors.textFaint },
  tooFew: { fontWeight: '700', color: colors.danger },
  danger: {
    flexDirection: 'row',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.dangerBorder,
    borderRadius: radius.md,
    backgroundColor: colors.dangerSoft,
  },
  body: { flex: 1, gap: 8 },
  link: { alignSelf: 'flex-start' },
});
