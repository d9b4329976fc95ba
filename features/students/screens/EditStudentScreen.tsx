import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';

import { getErrorMessage } from '../../../core/http/errors';
import { ltr } from '../../../core/text/arabic';
import { Text, theme } from '../../../ui';
import { FormPage, unmetDemand } from '../../../ui/formkit';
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
  const storedKey = JSON.stringify(stored);
  const [filledFrom, setFilledFrom] = useState(storedKey);
  const [form, setForm] = useState(stored);
  const change = (changes: Partial<StudentForm>) => setForm((others) => ({ ...others, ...changes }));
  const { save, isSaving, message } = useSaveStudent(student.id, refetch);

  // Saving takes several requests, and each of them changes the record. Until the last one is answered, the form must
  // keep the changes that aren't sent yet.
  if (storedKey !== filledFrom && !isSaving) {
    setFilledFrom(storedKey);
    setForm(stored);
  }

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
