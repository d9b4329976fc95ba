/*
 * Shows the teaching assignments grouped by subject or by teacher, with one search text for both
 * views. Four queries supply the data; the assignments are put in order once and passed to
 * whichever blocks are on view. Pressing an assignment comes back here through askWhatToDo, which
 * offers to edit or delete it. Loading and pull-to-refresh cover only the queries gathered in
 * needed, which depend on the view.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';

import { strings } from '../../../core/text/strings';
import { useStableCallback } from '../../../core/useStableCallback';
import { ChalkSwitch, DButton, EmptyNote, FilterTray, Screen, showAppAlert, Text, theme } from '../../../ui';
import { allOf, Loaded } from '../../../ui/lists';
import { useTeachers } from '../../accounts/teachers';
import { assignedSection, assignmentsInOrder, assignmentTitle } from '../assignments';
import { deleteOrShowError } from '../../../ui/overlays';
import { SubjectBlocks, TeacherBlocks } from '../parts/teaching/TeachingBlocks';
import { useDeleteTeachingAssignment, useGrades, useSubjects, useTeachingAssignments } from '../queries';
import type { TeachingAssignment } from '../records';
import type { AcademicAdminRoutes } from '../routes';
import { YearScopeBar } from '../YearScopeBar';

/**
 * The const assertion keeps the values as literals, and the type of the view state is derived from
 * them. A view added here therefore widens that type too, but the choice of blocks below still
 * treats everything except 'subject' as the teacher view.
 */
const VIEWS = [
  { value: 'subject', label: 'حسب المادة' },
  { value: 'teacher', label: 'حسب الأستاذ' },
] as const;

/** Who teaches what and where: every subject with its teachers, or every teacher with their subjects. */
export function SubjectsTeachersScreen({
  navigation,
}: NativeStackScreenProps<AcademicAdminRoutes, 'SubjectsTeachers'>) {
  const [view, setView] = useState<(typeof VIEWS)[number]['value']>('subject');
  const [search, setSearch] = useState('');
  const subjects = useSubjects();
  const teachers = useTeachers();
  const assignments = useTeachingAssignments();
  const grades = useGrades();
  // The grades only help with the order and are not among the needed queries, so grades.data may
  // still be undefined here. The order is worked out again when they arrive.
  const inOrder = useMemo(() => assignmentsInOrder(assignments.data, grades.data), [assignments.data, grades.data]);
  const { mutateAsync: remove } = useDeleteTeachingAssignment();

  // One callback serves every block, and the alert takes its title and text from the pressed
  // assignment. Deletion goes through deleteOrShowError because nothing awaits the promise of an
  // alert button.
  const askWhatToDo = useStableCallback((item: TeachingAssignment) =>
    showAppAlert(assignmentTitle(item), assignedSection(item), [
      { text: 'تعديل الإسناد', onPress: () => navigation.navigate('EditTeachingAssignment', { item }) },
      { text: 'حذف الإسناد', style: 'destructive', onPress: () => void deleteOrShowError(() => remove(item.id)) },
      { text: strings.common.cancel, style: 'cancel' },
    ]),
  );

  // Teachers are waited for only in the view that lists them, so a slow or failed teacher request
  // does not hold back the subject view. The hook itself still runs in both views, since hooks
  // cannot be called conditionally.
  const needed = view === 'teacher' ? allOf({ subjects, assignments, teachers }) : allOf({ subjects, assignments });
  // Deferred, so that typing stays responsive while hundreds of sections are drawn.
  const shown = { search: useDeferredValue(search.trim()), assignments: inOrder, onAssignment: askWhatToDo };

  // The note about having no subjects appears under either view, and only for a loaded empty list:
  // an undefined list has no length equal to 0.
  return (
    <Screen scroll onRefresh={needed.refetch} keyboardShouldPersistTaps="handled">
      <YearScopeBar forEditing />
      <ChalkSwitch testID="subjects-teachers-view" options={VIEWS} value={view} onChange={setView} />
      <FilterTray
        testID="subjects-teachers"
        search={{ value: search, onChange: setSearch, placeholder: 'ابحث بمادة أو أستاذ…' }}
      />
      <DButton
        testID="subjects-teachers-new-subject"
        label="مادة جديدة"
        icon="plus"
        variant="soft"
        onPress={() => navigation.navigate('CreateSubject')}
      />
      <Loaded query={needed}>
        {() => (
          <>
            {view === 'subject' ? (
              <SubjectBlocks {...shown} subjects={subjects.data ?? []} />
            ) : (
              <TeacherBlocks {...shown} teachers={teachers.data ?? []} />
            )}
            {subjects.data?.length === 0 && <EmptyNote icon="book" text="لا مواد بعد — أضف أول مادة." />}
          </>
        )}
      </Loaded>
      <Text style={[styles.footnote, { color: theme().ink3 }]}>
        اضغط اسم المادة لتعديلها، وأي شعبة لتعديل إسنادها أو حذفه.
      </Text>
    </Screen>
  );
}

const styles = StyleSheet.create({
  footnote: { fontSize: 11.5, textAlign: 'center' },
});
