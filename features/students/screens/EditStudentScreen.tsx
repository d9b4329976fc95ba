/*
 * Loads a student and lets the user edit personal data, placement and login in one form.
 * `EditStudentScreen` picks between the form, loading and failure, and `StudentEditor` holds what
 * is typed. When the record changes underneath, the editor merges it with the user's own changes.
 * Saving passes both the form and the current record to `useSaveStudent`.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';

import { getErrorMessage } from '../../../core/http/errors';
import { ltr } from '../../../core/text/arabic';
import { withPending } from '../../../core/writes/recordWrites';
import { Text, theme } from '../../../ui';
import { FormPage, unmetDemand, withLaterFields } from '../../../ui/formkit';
import { Loading, StateView } from '../../../ui/student';
import { demandsOfEdit, editFormOf, type StudentForm } from '../studentForm';
import { LoginFields } from '../parts/form/LoginFields';
import { PersonalFields } from '../parts/form/PersonalFields';
import { PlacementFields } from '../parts/form/PlacementFields';
import { useSaveStudent } from '../parts/form/useSaveStudent';
import { useStudentProfile } from '../queries';
import type { Student } from '../records';
import type { StudentRoutes } from '../routes';

export function EditStudentScreen() {
  const { studentId } = useRoute<RouteProp<StudentRoutes, 'EditStudent'>>().params;
  const { data: student, isPending, error, refetch } = useStudentProfile(studentId);
  // The form stays when a refetch fails, or what was typed would be lost.
  if (student) return <StudentEditor student={student} refetch={refetch} />;
  if (isPending) return <Loading />;
  return (
    <StateView
      tone="error"
      title="تعذّر تحميل بيانات الطالب"
      message={getErrorMessage(error)}
      onRetry={() => void refetch()}
    />
  );
}

function StudentEditor({ student, refetch }: { student: Student; refetch: () => Promise<unknown> }) {
  const stored = editFormOf(student);
  // The record as it was when the form was last filled. Comparing it with the form tells which
  // fields the user has changed since.
  const [filledFrom, setFilledFrom] = useState(stored);
  // Starts with the changes of earlier saves that the record does not show yet. `filledFrom`
  // leaves them out, so they count as changes of this form and are not lost at the next merge.
  const [form, setForm] = useState(() => editFormOf(withPending(student)));
  const change = (changes: Partial<StudentForm>) => setForm((others) => ({ ...others, ...changes }));
  const { save, isSaving, message } = useSaveStudent(student.id, refetch);

  // The record also changes when a save of a form that was left is answered, and with each request of this form's own.
  if (JSON.stringify(stored) !== JSON.stringify(filledFrom)) {
    // Both states are set during rendering, so React renders again at once with the merged form.
    // This line also ends the repetition, because the next pass finds `stored` and `filledFrom`
    // equal.
    setFilledFrom(stored);
    // `names` is an object of its own and is merged part by part. If the record brings a new
    // mother's name while a father's name is being typed, both are kept.
    setForm({
      ...withLaterFields(stored, form, filledFrom),
      names: withLaterFields(stored.names, form.names, filledFrom.names),
    });
  }

  // The first unmet demand is shown as the hint and also blocks the button, so a disabled form
  // tells the user why.
  const unmet = unmetDemand(demandsOfEdit(form, student));
  return (
    <FormPage
      hint={unmet}
      failure={message}
      submitLabel={isSaving ? '...جارٍ الحفظ' : 'حفظ التغييرات'}
      onSubmit={() => void save(form, student)}
      disabled={!!unmet || isSaving}
      submitTestID="student-save"
    >
      <Text style={{ color: theme().ink2 }}>
        {`الرقم الأكاديمي: ${ltr(student.academicNumber)} (يُولَّد تلقائياً، غير قابل للتعديل)`}
      </Text>
      <PersonalFields person={form} onChange={change} showErrors birthDateHint="اتركه فارغاً لعدم التغيير" />
      <PlacementFields student={student} form={form} onChange={change} />
      <LoginFields student={student} form={form} onChange={change} />
    </FormPage>
  );
}
