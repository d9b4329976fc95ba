import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { readableOn } from '../../../core/theme/engine';
import { font, KitBadge, SectionCard, Text, theme } from '../../../ui';
import type { AttendanceStatus, SessionAttendanceRecord } from '../records';
import { deviceBadge, paleOf, statusColor, statusLabel } from '../statuses';
import type { RosterEdit } from '../useRosterEdits';
import { ExcuseReasonNote } from './ExcuseReasonNote';
import { StatusPicker } from './StatusPicker';

interface Props {
  row: SessionAttendanceRecord;
  edited: RosterEdit | undefined;
  onChangeStatus: (row: SessionAttendanceRecord, status: AttendanceStatus) => void;
  onEditExcuse: (row: SessionAttendanceRecord) => void;
}

/** One student in a lesson. Only the row that changes is drawn anew. */
export const SessionRow = memo(function SessionRow({ row, edited, onChangeStatus, onEditExcuse }: Props) {
  const { student, deviceStatus, minutesLate } = row;
  const status = edited?.status ?? row.status;
  const isOverridden = !!deviceStatus && deviceStatus !== status;
  const { ink, ink2, warning } = theme();
  return (
    <SectionCard
      testID={`session-row-${row.studentId}`}
      style={[styles.card, isOverridden && { borderWidth: 1.5, borderColor: warning }]}
    >
      <View style={styles.line}>
        <View style={styles.name}>
          <Text numberOfLines={1} style={[styles.fullName, font(700), { color: ink }]}>
            {student.fullName}
          </Text>
          <Text style={[styles.small, { color: ink2 }]}>{student.academicNumber}</Text>
        </View>
        <StatusPill status={status} />
      </View>
      <View style={[styles.line, styles.wrapping]}>
        <KitBadge {...deviceBadge(deviceStatus)} />
        {!!minutesLate && <Text style={[styles.small, { color: ink2 }]}>{`تأخّر ${minutesLate} د`}</Text>}
        {isOverridden && <Text style={[styles.small, { color: ink2 }]}>معدَّل يدوياً</Text>}
      </View>
      <StatusPicker
        colors="chart"
        value={status}
        onChange={(next) => onChangeStatus(row, next)}
        testID={`status-${row.studentId}`}
      />
      {status === 'EXCUSED' && (
        <ExcuseReasonNote
          reason={edited?.excuseReason ?? row.excuseReason}
          onEdit={() => onEditExcuse(row)}
          testID={`excuse-${row.studentId}`}
        />
      )}
    </SectionCard>
  );
});

function StatusPill({ status }: { status: AttendanceStatus }) {
  const chart = statusColor(status);
  if (!chart) return null;
  const pale = paleOf(chart);
  return (
    <View style={[styles.pill, { backgroundColor: pale }]}>
      <View style={[styles.dot, { backgroundColor: chart }]} />
      <Text style={[styles.small, font(700), { color: readableOn(pale, chart) }]}>{statusLabel(status)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wrapping: { flexWrap: 'wrap' },
  name: { flex: 1, minWidth: 0 },
  fullName: { fontSize: 15 },
  small: { fontSize: 12.5 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 99,
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
