/*
 * Lists the grades and connects the list's create, edit and delete actions to the grade forms and
 * the delete mutation.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { RecordList } from '../../../ui/lists';
import { useDeleteGrade, useGrades } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

export function GradesScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'Grades'>) {
  // mutateAsync returns a promise that rejects when the deletion fails; onDelete returns that
  // promise to RecordList, where mutate would return nothing.
  const { mutateAsync: remove } = useDeleteGrade();
  return (
    <RecordList
      query={useGrades()}
      renderTitle={({ name }) => name}
      renderSubtitle={() => 'اضغط للخيارات'}
      emptyText="لا توجد صفوف."
      createLabel="＋ صف جديد"
      onCreate={() => navigation.navigate('CreateGrade')}
      onEdit={(item) => navigation.navigate('EditGrade', { item })}
      onDelete={({ id }) => remove(id)}
      deleteMessage={({ name }) => `حذف الصف "${name}"؟`}
    />
  );
}
