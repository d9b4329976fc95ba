/*
 * Shows the student list page by page, with search, filters and a mode for selecting several
 * students. `useStudentPages` supplies the rows, the filter state and the pager, and
 * `useSelection` works on the ids of those rows. Outside the selection mode a press opens a
 * student, and within it a press adds or removes one. Permissions decide whether the buttons for
 * adding and deleting appear.
 */
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { openRoute, useAppNavigation } from '../../../core/navigation';
import { useStableCallback } from '../../../core/useStableCallback';
import {
  DButton,
  EmptyNote,
  FloatingAction,
  Glass,
  LoadingView,
  Screen,
  ScreenHero,
  SelectionBar,
  useSelection,
} from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { usePermissions } from '../../accounts/queries';
import { useHardDeletion } from '../../accounts/useHardDeletion';
import { BehavioralNotesLink } from '../../behavioralNotes/BehavioralNotesLink';
import { StudentFilters } from '../parts/list/StudentFilters';
import { StudentRow } from '../parts/list/StudentRow';
import { useStudentPages } from '../parts/list/useStudentPages';
import { useBulkHardDeleteStudents } from '../queries';
import type { AdminStudentRow } from '../records';

/**
 * Appears only with the hero, so a caller that leaves out `hero` shows the list without this help.
 */
const help = helpOf(
  'ابحث بالاسم أو الرقم، واضغط زرّ الفلترة بجانب البحث لاختيار الشعبة والحالة — الفلاتر الفعّالة تظهر تحته وتُمسح بلمسة. السهمان أسفل القائمة يقلّبان الصفحات.',
  'اضغط "طالب جديد" لإضافة طالب، أو اضغط أي طالب لعرض ملفه.',
  'اضغط "تحديد" (أو اضغط مطوّلاً على طالب) لتفعيل وضع التحديد الجماعي، ثم احذف المحدَّدين نهائياً.',
);

/** The students of the active year. */
export function AdminStudentsScreen({ hero = false }: { hero?: boolean }) {
  const navigation = useAppNavigation();
  const { can } = usePermissions();
  const { list, students, ...pages } = useStudentPages();
  const { isSelecting, ids, ...selection } = useSelection(
    pages.viewKey,
    students.map(({ id }) => id),
    list,
  );
  // The confirmation and the deletion both run through this hook. The screen passes it the bulk
  // mutation here, and the selected ids when the action in the bar is pressed.
  const { askToDelete, isDeleting } = useHardDeletion(useBulkHardDeleteStudents().mutateAsync, getErrorMessage);
  const canCreate = can('student', 'create');
  const canDelete = can('student', 'delete');

  // `renderRow` depends on this function and on `open`. If they were new on each render,
  // `renderRow` would be new as well, and `useCallback` would gain nothing.
  const toggle = useStableCallback(({ id }: AdminStudentRow) => selection.toggle(id));
  const open = useStableCallback(({ id, fullName }: AdminStudentRow) =>
    navigation.navigate('AdminStudentDetail', { studentId: id, fullName }),
  );
  // `selected` is undefined outside the selection mode, which a row can tell from false, an
  // unselected row within it. A long press calls `toggle` in either mode, so it can begin a
  // selection with that student, but only for users who may delete. `ids` has to be a dependency,
  // or the rows would go on showing an earlier selection.
  const renderRow = useCallback(
    (student: AdminStudentRow) => (
      <StudentRow
        item={student}
        selected={isSelecting ? ids.includes(student.id) : undefined}
        onPress={isSelecting ? toggle : open}
        onLongPress={canDelete ? toggle : undefined}
      />
    ),
    [isSelecting, ids, toggle, open, canDelete],
  );

  // The selection bar and the button for a new student never appear together. Selecting is offered
  // only while it is off, the user may delete and there is at least one row. With 3 students
  // selected, the subject of the confirmation begins with "3 طالب". The bottom padding depends on
  // `canCreate` alone, so the list keeps its height when the button is hidden for a selection.
  return (
    <Screen padded={false} edges={['left', 'right']}>
      {hero && <ScreenHero title="الطلاب" info={help} />}
      {isSelecting && (
        <SelectionBar
          {...selection.bar}
          actionLabel="حذف نهائي"
          busy={isDeleting}
          onAction={() => askToDelete({ ids, subject: `${ids.length} طالب وكل بياناتهم`, onDeleted: selection.stop })}
        />
      )}
      <LongList
        query={list}
        failureTitle="تعذّر تحميل الطلاب"
        data={students}
        page={pages.shownPage}
        keyOf={({ id }) => id}
        renderItem={renderRow}
        gap={8}
        header={
          <>
            <StudentFilters
              search={pages.search}
              onSearch={pages.setSearch}
              filter={pages.filter}
              onFilter={pages.changeFilter}
              summary={pages.summary}
              onSelect={canDelete && !isSelecting && students.length > 0 ? selection.start : undefined}
            />
            <BehavioralNotesLink />
          </>
        }
        // After all students of a page were deleted, those of the next page are still being fetched.
        empty={pages.isEmpty ? <NobodyFound /> : <LoadingView />}
        footer={pages.pager}
        contentStyle={canCreate && styles.aboveButton}
      />
      {canCreate && !isSelecting && (
        <FloatingAction>
          <DButton
            icon="plus"
            label="طالب جديد"
            onPress={() => openRoute(navigation, 'NewStudent')}
            testID="students-add"
          />
        </FloatingAction>
      )}
    </Screen>
  );
}

/**
 * Being a constant, this has no value until the module has run to its end. The screen above can
 * still use it, because it reads the name only when it renders.
 */
const NobodyFound = () => (
  <Glass>
    <EmptyNote icon="search" text="لا نتائج مطابقة لبحثك" />
  </Glass>
);

/**
 * Leaves room below the last row, so that it can be scrolled clear of the floating button.
 */
const styles = StyleSheet.create({ aboveButton: { paddingBottom: 76 } });
