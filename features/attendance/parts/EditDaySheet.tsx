/*
 * Lets a user replace the final status of one teacher's day and give a reason. The sheet holds a
 * draft of status and reason, compares the status with the gate's, and demands a reason when the
 * two differ. Saving sends a single record through `useConfirmStaffAttendance` and closes the
 * sheet once that succeeds.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { dayOf } from '../../../core/dates';
import { ltr } from '../../../core/text/arabic';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { showFailure } from '../../../core/writes/news';
import { BottomSheet, Button, FailureLine, Text, theme } from '../../../ui';
import { TextField } from '../../../ui/formkit';
import { useConfirmStaffAttendance } from '../queries';
import type { StaffAttendanceDay } from '../records';
import { statusLabel } from '../statuses';
import { StatusPicker } from './StatusPicker';

interface Props {
  visible: boolean;
  day: StaffAttendanceDay;
  teacherId: string;
  teacherName: string;
  onClose: () => void;
}

/** Overrides the status of a teacher's day. The status from the gate is kept as well. */
export function EditDaySheet({ visible, day, teacherId, teacherName, onClose }: Props) {
  const { deviceStatus, minutesLate } = day;
  // The `!` only satisfies the compiler and checks nothing at run time, so `day.date` must be a
  // value that `dayOf` can read.
  const date = dayOf(day.date)!;
  const confirm = useConfirmStaffAttendance(teacherName);
  // Both drafts read `day` at mount only. Showing another day needs a fresh mount, for example
  // through a key.
  const [status, setStatus] = useState(day.finalStatus);
  const [reason, setReason] = useState(day.note ?? '');
  // A reason of blanks alone becomes undefined, so it counts as missing below and is not sent as a
  // note.
  const note = reason.trim() || undefined;
  // Without a gate status there is nothing to contradict, so the reason stays optional.
  const isAgainstDevice = !!status && !!deviceStatus && status !== deviceStatus;
  const isReasonMissing = isAgainstDevice && !note;

  const [save, saving] = useOneAtATime(async () => {
    if (!status) return;
    try {
      await confirm.mutateAsync({ date, records: [{ teacherId, status, note }] });
      // Reached only when the save succeeded. After a failure the sheet stays open with the draft
      // intact.
      onClose();
    } catch (failure) {
      showFailure('تعذّر الحفظ', failure);
    }
  });
  // Null and 0 both give no text, while 7 gives " (تأخّر 7 دقيقة)".
  const late = minutesLate ? ` (تأخّر ${minutesLate} دقيقة)` : '';
  return (
    <BottomSheet visible={visible} title={`تعديل دوام ${ltr(date)}`} onClose={onClose} testID="edit-day">
      <View style={styles.fields}>
        <Text style={[styles.verdict, { color: theme().ink2 }]}>
          {`حكم البصمة: ${statusLabel(deviceStatus) ?? '—'}${late} · يبقى محفوظاً بلا مساس.`}
        </Text>
        <StatusPicker label="الدوام" colors="themed" value={status} onChange={setStatus} testID="staff-status" />
        <TextField
          label={`سبب التعديل${isAgainstDevice ? ' (إلزامي — يخالف البصمة)' : ' (اختياري)'}`}
          value={reason}
          onChangeText={setReason}
          multiline
          testID="staff-reason"
        />
        <Button
          label={saving ? '...جارٍ الحفظ' : 'حفظ التعديل'}
          disabled={!status || isReasonMissing || saving}
          onPress={() => void save()}
          testID="save-staff-day"
        />
        <FailureLine text={isReasonMissing ? 'اكتب سبب مخالفة حكم البصمة قبل الحفظ.' : null} />
        <Button variant="secondary" label="إلغاء" onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ fields: { gap: 14 }, verdict: { fontSize: 13 } });
