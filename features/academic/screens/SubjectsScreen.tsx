import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { ltr } from '../../../ui';
import { AdminListView } from '../parts/adminList/AdminListView';
import { useDeleteSubject, useSubjects } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

export function SubjectsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'Subjects'>) {
  const { mutateAsync: remove } = useDeleteSubject();
  return (
    <AdminListView
      query={useSubjects()}
      renderTitle={({ name }) => name}
      renderSubtitle={({ code, requiresTeacher }) =>
        `${ltr(code)}${requiresTeacher === false ? ' · بلا أستاذ' : ''} · اضغط للخيارات`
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
