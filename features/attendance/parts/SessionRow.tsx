/*
 * Shows a student's attendance in a lesson and lets the teacher change it. An unsaved edit is laid
 * over the saved row, and the pill, the picker and the excuse note all follow the resulting
 * status. The row keeps no state: changes go up through the callbacks and come back as `edited`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { readableOn } from '../../../core/theme/engine';
import { font, KitBadge, SectionCard, Text, theme } from '../../../ui';
import { Swatch } from '../../../ui/charts/Legends';
import type { AttendanceStatus, SessionAttendanceRecord } from '../records';
import { deviceBadge, paleOf, statusColor, statusLabel } from '../statuses';
import type { RosterEdit } from '../useRosterEdits';
import { ExcuseReasonNote } from './ExcuseReasonNote';
import { StatusPicker } from './StatusPicker';
import { StudentLine } from './StudentLine';

interface Props {
  row: SessionAttendanceRecord;
  edited: RosterEdit | undefined;
  /**
   * Both callbacks are given the row, so a parent can pass the same function to all rows. A new
   * function on each render would defeat the memoization.
   */
  onChangeStatus: (row: SessionAttendanceRecord, status: AttendanceStatus) => void;
  onEditExcuse: (row: SessionAttendanceRecord) => void;
}

/** One student in a lesson. Memoized, so that a change re-renders only its own row. */
export const SessionRow = memo(function SessionRow({ row, edited, onChangeStatus, onEditExcuse }: Props) {
  const { student, deviceStatus, minutesLate } = row;
  // The edit wins over the saved status, which may itself be null.
  const status = edited?.status ?? row.status;
  // Compared with the status on show, so unsaved edits count too. With LATE from the device,
  // choosing PRESENT marks the row as overridden, and choosing LATE again removes the mark.
  // Without a device status there is nothing to override.
  const isOverridden = !!deviceStatus && deviceStatus !== status;
  const { ink2, warning } = theme();
  return (
    <SectionCard
      testID={`session-row-${row.studentId}`}
      outline={isOverridden ? warning : undefined}
      style={styles.card}
    >
      <StudentLine fullName={student.fullName} detail={student.academicNumber}>
        <StatusPill status={status} />
      </StudentLine>
      <View style={styles.evidence}>
        <KitBadge {...deviceBadge(deviceStatus)} />
        {!!minutesLate && <Text style={[styles.small, { color: ink2 }]}>{`تأخّر ${minutesLate} د`}</Text>}
        {isOverridden && <Text style={[styles.small, { color: ink2 }]}>معدَّل يدوياً</Text>}
      </View>
      <StatusPicker
        label={student.fullName}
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

function StatusPill({ status }: { status: AttendanceStatus | null }) {
  // A status without a colour, such as one not yet decided, gets no pill at all.
  const chart = statusColor(status);
  if (!chart) return null;
  // The pale shade is the ground of the pill, so the text colour is worked out against it and not
  // against the card.
  const pale = paleOf(chart);
  return (
    <View style={[styles.pill, { backgroundColor: pale }]}>
      <Swatch color={chart} size={7} />
      <Text style={[styles.small, font(700), { color: readableOn(pale, chart) }]}>{statusLabel(status)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  evidence: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  small: { fontSize: 12.5 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 99,
  },
});
