import { useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { closeScreen, useAppNavigation } from '../../../../core/navigation';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { buildAccountBody, buildStudentBody, newSectionOf, type StudentForm } from '../../studentForm';
import type { Student } from '../../records';
import { useTransferStudent, useUpdateStudent, useUpdateStudentAccount } from '../../queries';

const isEmpty = (body: object) => Object.keys(body).length === 0;

/**
 * Sends the changes in several requests, one after the other. After a failure the rest isn't sent and the student is
 * fetched again, so that a retry sends only what is still missing.
 */
export function useSaveStudent(studentId: string, refetch: () => Promise<unknown>) {
  const navigation = useAppNavigation();
  const [message, setMessage] = useState<string>();
  const { mutateAsync: update } = useUpdateStudent(studentId);
  const { mutateAsync: transfer } = useTransferStudent(studentId);
  const { mutateAsync: updateAccount } = useUpdateStudentAccount(studentId);

  const [save, isSaving] = useOneAtATime(async (form: StudentForm, student: Student) => {
    const changes = buildStudentBody(form, student);
    const toSectionId = newSectionOf(form, student);
    const accountChanges = buildAccountBody(form, student);
    if (isEmpty(changes) && !toSectionId && isEmpty(accountChanges)) return setMessage('لم تُعدّل أي حقل.');

    setMessage(undefined);
    try {
      if (!isEmpty(changes)) await update(changes);
      if (toSectionId) await transfer({ toSectionId });
      if (!isEmpty(accountChanges) && student.userId) {
        await updateAccount({ userId: student.userId, changes: accountChanges });
      }
    } catch (failure) {
      setMessage(getErrorMessage(failure));
      void refetch();
      return;
    }
    closeScreen(navigation);
  });
  return { save, isSaving, message };
}
