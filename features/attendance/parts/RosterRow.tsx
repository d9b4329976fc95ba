/*
 * Draws one student's day as a card: the gate's evidence on top, then the status picker, and an
 * excuse or note field when the status calls for it. The row holds no state. It lays the unsaved
 * edit over the stored row and reports changes through callbacks that receive the row itself.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTime12 } from '../../../core/dates';
import { FailureLine, KitBadge, SectionCard, Text, theme } from '../../../ui';
import { TextField } from '../../../ui/formkit';
import type { AttendanceStatus, DailyRosterRow, DayState } from '../records';
import { deviceBadge } from '../statuses';
import type { RosterEdit } from '../useRosterEdits';
import { ExcuseReasonNote } from './ExcuseReasonNote';
import { StatusPicker } from './StatusPicker';
import { StudentLine } from './StudentLine';

/**
 * Stands in for the gate's badge on days without a gate status. The record type requires a text
 * for each `DayState`.
 */
const DAY_STATES: Record<DayState, string> = {
  NOT_STARTED: 'لم يبدأ الدوام',
  NOT_SCHOOL_DAY: 'ليس يوم دوام للشعبة',
  HOLIDAY: 'عطلة',
  NO_POLICY: 'لا سياسة دوام',
};

export const CONFLICT = '⚠️ تعارض';

interface Props {
  row: DailyRosterRow;
  /** The unsaved change. */
  edited: RosterEdit | undefined;
  /** The change that was saved last. Only its note is used, because somebody else may have changed the status since. */
  saved: RosterEdit | undefined;
  /** Why the pressed status isn't allowed. */
  refusal: string | undefined;
  /**
   * These get the row as an argument, so a parent can hand the same functions to all rows. A new
   * function on each render would defeat the memo.
   */
  onChangeStatus: (row: DailyRosterRow, status: AttendanceStatus) => void;
  onChangeNote: (row: DailyRosterRow, note: string) => void;
  onEditExcuse: (row: DailyRosterRow) => void;
}

/**
 * One student's day, with the status from the gate and the confirmed one. Memoized, so that a change re-renders only
 * its own row.
 */
export const RosterRow = memo(function RosterRow({ row, edited, saved, refusal, ...actions }: Props) {
  const { studentId, fullName, academicNumber, isEnrolled, dayState, deviceStatus, hasConflict } = row;
  const { outOfWindowPunches = 0, firstInAt, minutesLate } = row;
  const { ink2, warning } = theme();
  // The unsaved status wins, and the stored one shows again once the edit is gone.
  const status = edited?.status ?? row.finalStatus;
  // One whole edit is chosen, not field by field: an edit without a note shows an empty field even
  // if the saved one has a note. `useRoster` therefore copies the note into each new edit. With
  // neither edit, the note field stays hidden.
  const noted = edited ?? saved;
  // A gate status takes precedence, so the state of the day shows only when there is none.
  const stateLabel = !deviceStatus && dayState ? DAY_STATES[dayState] : undefined;
  // Missing parts and a lateness of 0 are falsy and get filtered out before joining, so no stray
  // separator appears.
  const evidence = [firstInAt && `دخول ${formatTime12(firstInAt)}`, minutesLate && `تأخر ${minutesLate} د`];
  return (
    <SectionCard testID={`day-row-${studentId}`} outline={hasConflict ? warning : undefined} style={styles.card}>
      <StudentLine fullName={fullName} detail={academicNumber + (isEnrolled ? '' : ' · غير مسجَّل على أي جهاز')}>
        {hasConflict && <KitBadge tone="warning" label={CONFLICT} />}
      </StudentLine>
      <View style={styles.evidence}>
        <KitBadge {...(stateLabel ? { label: stateLabel } : deviceBadge(deviceStatus))} />
        {outOfWindowPunches > 0 && <KitBadge tone="warning" label={`بصمة خارج الدوام (${outOfWindowPunches})`} />}
        <Text style={[styles.small, { color: ink2 }]}>{evidence.filter(Boolean).join(' · ')}</Text>
      </View>
      <StatusPicker
        label={fullName}
        colors="themed"
        value={status}
        onChange={(next) => actions.onChangeStatus(row, next)}
        testID={`status-${studentId}`}
      />
      <FailureLine text={refusal} />
      {status === 'EXCUSED' && (
        <ExcuseReasonNote
          reason={edited?.excuseReason ?? row.excuseReason}
          onEdit={() => actions.onEditExcuse(row)}
          testID={`excuse-${studentId}`}
        />
      )}
      {noted && status !== deviceStatus && (
        <TextField
          label="ملاحظة — لماذا يختلف عن دليل الجهاز؟ (اختياري)"
          value={noted.note ?? ''}
          onChangeText={(note) => actions.onChangeNote(row, note)}
          testID={`note-${studentId}`}
        />
      )}
    </SectionCard>
  );
});

const styles = StyleSheet.create({
  card: { gap: 10 },
  evidence: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  small: { fontSize: 12.5 },
});
