import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { RecordList } from '../../../ui/lists/RecordList';
import { useSubjects } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { useDeleteSubject } from '../writes';

export function SubjectsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'Subjects'>) {
  const { mutateAsync: remove } = useDeleteSubject();
  return (
    <RecordList
      query={useSubjects()}
      renderTitle={({ name }) => name}
      // The mark keeps a line that begins with Latin letters in the order of reading.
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
