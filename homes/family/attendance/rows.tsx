/*
 * Turns lessons and attendance records into rows that end in a StatusPill. WeekSlotRow takes
 * single values, because a lesson may have no record at all, while SessionRow and AbsenceRow take
 * a whole record. The dates of records go through dayOf before they are formatted.
 */
import { StyleSheet, View } from 'react-native';

import { dateOf, dayOf } from '../../../core/dates';
import type { AttendanceStatus } from '../../../features/attendance/records';
import type { AttendanceEntry } from '../../../features/students/records';
import { Row, Text, theme } from '../../../ui';
import { dayName, formatDate, subjectColor } from '../../../ui/student';
import { StatusPill } from './StatusPill';

/** Records are dated midnight UTC. */
const dateText = ({ date }: AttendanceEntry) => formatDate(dayOf(date) ?? date);

/**
 * The status may be undefined but cannot be left out, so a caller has to state that nothing is
 * recorded.
 */
interface SlotProps {
  subjectId: string;
  name: string;
  detail?: string;
  status: AttendanceStatus | undefined;
}

/** A lesson of the timetable with its recorded attendance. */
export const WeekSlotRow = ({ subjectId, name, detail, status }: SlotProps) => (
  <Row
    leading={<View style={[styles.accent, { backgroundColor: subjectColor(subjectId) }]} />}
    title={name}
    subtitle={detail}
    trailing={<StatusPill status={status} />}
  />
);

/**
 * With hideDay the subtitle has the date alone, for lists whose heading already names the weekday.
 * The excuse gets its own line, and only for an excused record that has a reason.
 */
export function SessionRow({ session, hideDay }: { session: AttendanceEntry; hideDay?: boolean }) {
  const { status, subject, excuseReason } = session;
  const day = dateText(session);
  return (
    <Row
      title={subject?.name ?? 'حضور يومي'}
      subtitle={hideDay ? day : `${dayName(dateOf(dayOf(session.date) ?? '').getDay())} · ${day}`}
      extra={
        status === 'EXCUSED' &&
        excuseReason && (
          <Text numberOfLines={2} style={[styles.reason, { color: theme().ink2 }]}>{`السبب: ${excuseReason}`}</Text>
        )
      }
      trailing={<StatusPill status={status} />}
    />
  );
}

/**
 * The Record type makes the compiler ask for a word here as soon as a status is added.
 */
const EVENT_WORDS: Record<AttendanceStatus, string> = {
  PRESENT: 'حاضر',
  LATE: 'تأخّر',
  ABSENT: 'غياب غير مبرّر',
  EXCUSED: 'بعذر',
};

export function AbsenceRow({ event }: { event: AttendanceEntry }) {
  const { status, subject, excuseReason } = event;
  // An excused record shows its own reason, and the general word if that is missing or empty. With
  // any other status a reason is ignored.
  const reason = status === 'EXCUSED' && excuseReason ? excuseReason : EVENT_WORDS[status];
  return (
    <Row
      title={subject?.name ?? 'الحضور اليومي'}
      subtitle={`${dateText(event)} · ${reason}`}
      trailing={<StatusPill status={status} />}
    />
  );
}

const styles = StyleSheet.create({
  accent: { width: 4, height: 34, borderRadius: 2 },
  reason: { fontSize: 12 },
});
