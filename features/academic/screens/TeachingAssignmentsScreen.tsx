/*
 * Puts the teaching assignments in order with the help of the grades and shows them as one
 * searchable list. The list's actions lead to the assignment forms or to the delete mutation.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { assignmentsInOrder, assignmentTitle } from '../assignments';
import { centeredColumn, spacing } from '../../../ui';
import { RecordList } from '../../../ui/lists';
import { useDeleteTeachingAssignment, useGrades, useTeachingAssignments } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { YearScopeBar } from '../YearScopeBar';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'TeachingAssignments'>;

/** Who teaches what and where, in one list that can be searched. */
export function TeachingAssignmentsScreen({ navigation }: Props) {
  const query = useTeachingAssignments();
  const grades = useGrades();
  // Stays undefined until the assignments have loaded, so that loading is not taken for an empty
  // list. The grades may come later, and the order is then worked out again.
  const data = useMemo(() => query.data && assignmentsInOrder(query.data, grades.data), [query.data, grades.data]);
  const { mutateAsync: remove } = useDeleteTeachingAssignment();
  // The spread keeps the query's status and functions and replaces only its data with the ordered
  // list. The search text joins teacher, subject, section and grade, so a row can be found by any
  // of them, although its grade and section stand in the subtitle.
  return (
    <RecordList
      query={{ ...query, data }}
      header={
        <View style={styles.year}>
          <YearScopeBar forEditing />
        </View>
      }
      renderTitle={assignmentTitle}
      renderSubtitle={({ section }) => `الصف: ${section.grade?.name ?? '—'} · الشعبة: ${section.name} · اضغط للخيارات`}
      searchText={({ teacher, subject, section }) =>
        [teacher.fullName, subject.name, section.name, section.grade?.name ?? ''].join(' ')
      }
      searchPlaceholder="بحث بالمدرّس أو المادة أو الشعبة"
      emptyText="لا توجد إسنادات تدريس."
      createLabel="＋ إسناد جديد"
      onCreate={() => navigation.navigate('CreateTeachingAssignment')}
      onEdit={(item) => navigation.navigate('EditTeachingAssignment', { item })}
      onDelete={({ id }) => remove(id)}
      deleteMessage={(item) => `حذف إسناد "${assignmentTitle(item)}"؟`}
    />
  );
}

/**
 * The padding comes after the spread, so it wins over any horizontal padding in centeredColumn.
 */
const styles = StyleSheet.create({
  year: { ...centeredColumn, paddingHorizontal: spacing.md },
});
