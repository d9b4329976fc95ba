/*
 * Offers buttons to edit a student and to deactivate or reactivate him, with a line above them for
 * a failed change. Both changes run through the same function, which clears the last failure, runs
 * the write and keeps the message of an error. Deactivating asks for confirmation first, while
 * reactivating starts at once.
 */
import { useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { useAppNavigation } from '../../../../core/navigation';
import { strings } from '../../../../core/text/strings';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { Button, FailureLine, showAppAlert } from '../../../../ui';
import type { Student } from '../../records';
import { useDeactivateStudent, useReactivateStudent } from '../../queries';

export function StudentActions({ student: { id, status } }: { student: Student }) {
  const navigation = useAppNavigation();
  const [failure, setFailure] = useState<string>();
  const { mutateAsync: deactivate } = useDeactivateStudent(id);
  const { mutateAsync: reactivate } = useReactivateStudent(id);

  // The two writes share one busy flag and one failure line. A rejection is turned into a message
  // here, so the callers needn't wait for the result or handle an error.
  const [change, isChanging] = useOneAtATime(async (write: () => Promise<unknown>) => {
    setFailure(undefined);
    await write().catch((reason: unknown) => setFailure(getErrorMessage(reason)));
  });
  const askToDeactivate = () => {
    // An old failure is cleared before the question too, and stays cleared if the user cancels.
    setFailure(undefined);
    showAppAlert(
      'تعطيل الطالب؟',
      'تصير حالته «غير نشط» ويُعطَّل حساب دخوله. السجل الأكاديمي (الحضور والعلامات) لا يُحذف، ويمكن إعادة تنشيطه من شاشة التعديل.',
      [
        { text: strings.common.cancel, style: 'cancel' },
        { text: 'تعطيل', style: 'destructive', onPress: () => void change(deactivate) },
      ],
    );
  };

  // Only INACTIVE brings the button to reactivate. Each other status, not just ACTIVE, brings the
  // one to deactivate.
  return (
    <>
      <FailureLine text={failure} />
      <Button
        label="تعديل بيانات الطالب"
        onPress={() => navigation.navigate('EditStudent', { studentId: id })}
        testID="student-edit"
      />
      {status === 'INACTIVE' ? (
        <Button
          label="تفعيل الطالب"
          variant="secondary"
          loading={isChanging}
          onPress={() => void change(reactivate)}
          testID="student-activate"
        />
      ) : (
        <Button
          label="تعطيل الطالب"
          variant="secondary"
          loading={isChanging}
          onPress={askToDeactivate}
          testID="student-deactivate"
        />
      )}
    </>
  );
}
