/*
 * Asks for confirmation, sends the deletion and shows how it went. The button opens the alert, the
 * alert's delete action calls `remove`, and the mutation's own `data` and `error` feed the lines
 * below the button. While a request runs, the button is disabled.
 */
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { strings } from '../../core/text/strings';
import { useOneAtATime } from '../../core/useOneAtATime';
import { Button, FailureLine, showAppAlert, Text, theme } from '../../ui';
import { useRemoveFingerprintTemplate } from './queries';
import type { FingerprintRemovalResult } from './records';

interface Props {
  studentId: string;
  studentName?: string;
  /**
   * Called after a successful deletion, not after a failed one.
   */
  onDeleted?: (result: FingerprintRemovalResult) => void;
}

/** Deletes a student's fingerprint from all gate devices and shows the result. */
export function DeleteFingerprintTemplateConfirmation({ studentId, studentName = 'هذا الطالب', onDeleted }: Props) {
  const { mutateAsync, data: result, error } = useRemoveFingerprintTemplate();
  // The catch turns a failure into undefined. Without it the rejection would go unhandled, because
  // the alert's handler doesn't await `remove`.
  const [remove, removing] = useOneAtATime(async () => {
    // The error is shown under the button.
    const removed = await mutateAsync(studentId).catch(() => undefined);
    if (removed) onDeleted?.(removed);
  });
  const { ink2, primaryText } = theme();

  // Nothing is sent by the button itself; the request starts from the destructive choice, and
  // cancelling has no handler.
  const ask = () =>
    showAppAlert(
      'حذف بصمة الطالب',
      `هل أنت متأكد من حذف بصمة ${studentName}؟ سيتم إرسال أمر حذف لكل أجهزة البوابة النشطة، ولا يمكن التراجع عن هذا الإجراء.`,
      [
        { text: strings.common.cancel, style: 'cancel' },
        { text: strings.common.delete, style: 'destructive', onPress: () => void remove() },
      ],
    );

  return (
    <View style={styles.column}>
      <Button label="حذف بصمة الطالب" variant="secondary" disabled={removing} onPress={ask} />
      {removing && <Text style={[styles.note, { color: ink2 }]}>جارٍ إرسال طلب الحذف...</Text>}
      <FailureLine text={error && getErrorMessage(error)} />
      {result && (
        <Text role="status" style={[styles.note, { color: primaryText }]}>
          {`${result.message} — تم إشعار ${result.devicesNotified} جهاز.`}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  note: { fontSize: 13, textAlign: 'center' },
});
