/*
 * Shows an attendance status as a small pill with a dot and a word. Border, background, dot and
 * label all derive from one colour, so a status needs no more than its entry in
 * ATTENDANCE_STATUS_META.
 */
import { StyleSheet, View } from 'react-native';

import { withAlpha } from '../../../core/theme/color';
import { readableOn } from '../../../core/theme/engine';
import type { AttendanceStatus } from '../../../features/attendance/records';
import { Text, theme } from '../../../ui';
import { ATTENDANCE_STATUS_META } from '../../../ui/student';

/** An undefined status means that nothing has been recorded. */
export function StatusPill({ status }: { status: AttendanceStatus | undefined }) {
  const { label, color } = status ? ATTENDANCE_STATUS_META[status] : { label: 'لم يُسجَّل', color: theme().ink3 };
  // The label's colour is worked out against this tint, because the text lies on the pale
  // background and not on the full colour.
  const tint = withAlpha(color, 0.12);
  return (
    <View style={[styles.pill, { backgroundColor: tint, borderColor: withAlpha(color, 0.4) }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.label, { color: readableOn(tint, color) }]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 99,
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
  label: { fontSize: 12, fontWeight: '600' },
});
