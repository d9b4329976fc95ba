/*
 * Compares the edited form with the stored student and sends what differs: first the student's own
 * data, then the section, then the account. Earlier requests that the mutations list as in doubt
 * are taken into account, because the server may or may not have applied them. If all goes well
 * the screen closes; otherwise it stays open with a message.
 */
import { useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { closeScreen, useAppNavigation } from '../../../../core/navigation';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { changesSince } from '../../../../core/writes/recordWrites';
import { buildAccountBody, buildStudentBody, type StudentForm } from '../../studentForm';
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
  const { mutateAsync: update, allInDoubt: sentChanges } = useUpdateStudent(studentId);
  const { mutateAsync: transfer, allInDoubt: sentMoves } = useTransferStudent(studentId);
  const { mutateAsync: updateAccount, allInDoubt: sentToAccount } = useUpdateStudentAccount(studentId);

  const [save, isSaving] = useOneAtATime(async (form: StudentForm, student: Student) => {
    // The function works out what would remain to be sent if an earlier body had been applied.
    // That body says dateOfBirth where the student says birthDate, so the field is renamed, with
    // the stored date if none was sent.
    const changes = changesSince(
      sentChanges.map(({ body }) => body),
      ({ dateOfBirth = student.birthDate, ...sent }) =>
        buildStudentBody(form, { ...student, ...sent, birthDate: dateOfBirth }),
    );
    const possibleSections = [student.sectionId, ...sentMoves.map((sent) => sent.toSectionId)];
    // Suppose the student is in A, a move to B is in doubt and the form is back on A. B differs
    // from A, so the move to A is sent. Without a section in the form nothing is sent.
    const toSectionId = possibleSections.some((id) => id !== form.sectionId) && form.sectionId;
    const accountChanges = changesSince(
      sentToAccount.map((sent) => sent.changes),
      (sent) => buildAccountBody(form, { ...student, user: student.user && { ...student.user, ...sent } }),
    );
    // Without changes the screen stays open and says so.
    if (isEmpty(changes) && !toSectionId && isEmpty(accountChanges)) return setMessage('لم تُعدّل أي حقل.');

    setMessage(undefined);
    try {
      if (!isEmpty(changes)) await update({ id: studentId, body: changes });
      if (toSectionId) await transfer({ toSectionId });
      if (!isEmpty(accountChanges) && student.userId) {
        await updateAccount({ userId: student.userId, changes: accountChanges });
      }
    } catch (failure) {
      setMessage(getErrorMessage(failure));
      // Not awaited, so the save ends without waiting for the fetch.
      void refetch();
      return;
    }
    closeScreen(navigation);
  });
  return { save, isSaving, message };
}
