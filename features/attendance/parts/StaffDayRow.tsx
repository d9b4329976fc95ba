import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { dayOf, formatTime12, formatTimeRange } from '../../../core/dates';
import { KitBadge, ListRow, Text, theme } from '../../../ui';
import type { StaffAttendanceDay } from '../records';
import { statusLabel, statusTone } from '../statuses';

interface Props {
  day: StaffAttendanceDay;
  /**
   * Makes the row editable. It then also shows what only the administration needs: the status from the gate, and
   * whether the teacher's fingerprint is missing.
   */
  onEdit?: (day: StaffAttendanceDay) => void;
}

/** A teacher's day, with the expected hours and the ones that the gate has read. */
export const StaffDayRow = memo(function StaffDayRow({ day, onEdit }: Props) {
  const { expectedStartTime, expectedEndTime, firstInAt, lastOutAt, minutesLate, note } = day;
  const { deviceStatus, finalStatus, hasConflict, isEnrolled } = day;
  const hours = [
    `الدوام ${formatTimeRange(expectedStartTime, expectedEndTime)}`,
    `دخول ${formatTime12(firstInAt)}`,
    `خروج ${formatTime12(lastOutAt)}`,
    minutesLate && `تأخّر ${minutesLate} د`,
  ];
  const date = dayOf(day.date)!;
  return (
    <ListRow
      title={onEdit && !isEnrolled ? `${date} · بلا بصمة مسجَّلة` : date}
      subtitle={hours.filter(Boolean).join(' · ') + (note ? `\n«${note}»` : '')}
      subtitleLines={0}
      trailing={
        <View style={styles.end}>
          <KitBadge label={statusLabel(finalStatus) ?? 'غير محسوم'} tone={statusTone(finalStatus)} />
          {onEdit && hasConflict && deviceStatus && (
            <Text style={[styles.device, { color: theme().ink3 }]}>{`بصمة: ${statusLabel(deviceStatus)}`}</Text>
          )}
        </View>
      }
      onPress={onEdit && (() => onEdit(day))}
      testID={`staff-day-${date}`}
    />
  );
});

const styles = StyleSheet.create({ end: { alignItems: 'center', gap: 4 }, device: { fontSize: 11.5 } });
