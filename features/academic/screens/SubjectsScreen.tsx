/*
 * Lists the subjects with their codes, and connects creating, editing and deleting to the subject
 * forms and the delete mutation.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { RecordList } from '../../../ui/lists';
import { useDeleteSubject, useSubjects } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

export function SubjectsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'Subjects'>) {
  const { mutateAsync: remove } = useDeleteSubject();
  // Only an explicit false adds the note that a subject has no teacher. One whose requiresTeacher
  // is undefined is listed without the note, just like one where it is true.
  return (
    <RecordList
      query={useSubjects()}
      renderTitle={({ name }) => name}
      // Begins with a right-to-left mark, or the Latin code would make the line run from left to right.
      renderSubtitle={({ code, requiresTeacher }) =>
        `\u200f${code}${requiresTeacher === false ? ' · بلا أستاذ' : ''} · اضغط للخيارات`
      }
      emptyText="لا توجد مواد."
      createLabel="＋ مادة جديدة"
      onCreate={() => navigation.navigate('CreateSubject')}
      onEdit={(item) => navigation.navigate('EditSubject', { item })}
      onDelete={({ id }) => remove(id)}
      deleteMessage={({ name }) => `حذف المادة "${name}"؟`}
    />
  );
}
