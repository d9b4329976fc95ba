import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useLayoutEffect } from 'react';

import { formatTime12, formatTimeRange } from '../../../core/dates';
import { strings } from '../../../core/text/strings';
import { ErrorView, LoadingView, Screen, showAppAlert } from '../../../ui';
import { m2ErrorMessage } from '../api';
import { confirmDeletion } from '../parts/confirmDeletion';
import { type RecordGroup, RecordGroups } from '../parts/sectionDetail/RecordGroups';
import { SectionSummary } from '../parts/sectionDetail/SectionSummary';
import {
  useClassSchedule,
  useDeleteClassSchedule,
  useDeleteSection,
  useDeleteTeachingAssignment,
  useGrades,
  useSections,
  useStudents,
  useTeachingAssignments,
  useUnassignStudentFromSection,
} from '../queries';
import type { ClassScheduleEntry, StudentRow, TeachingAssignment } from '../records';
import type { AcademicAdminRoutes } from '../routes';
import { dayName } from '../week';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'SectionDetail'>;

const confirmFinal = (title: string, message: string, action: () => Promise<unknown>) =>
  confirmDeletion(title, `${message} لا يمكن التراجع.`, action);

/** One section: its students, who teaches it and its weekly lessons. */
export function SectionDetailScreen({ navigation, route }: Props) {
  const { item } = route.params;
  // The route holds the section as it was when it was opened; it may have been edited since.
  const section = useSections().data?.find(({ id }) => id === item.id) ?? item;
  const { id: sectionId, name, gradeId } = section;
  useLayoutEffect(() => navigation.setOptions({ title: name }), [navigation, name]);

  const gradeName = useGrades().data?.find(({ id }) => id === gradeId)?.name ?? '—';
  const students = useStudents({ sectionId });
  const assignments = useTeachingAssignments({ sectionId });
  const lessons = useClassSchedule({ sectionId });

  const { mutateAsync: unassign } = useUnassignStudentFromSection();
  const { mutateAsync: deleteAssignment } = useDeleteTeachingAssignment();
  const { mutateAsync: deleteLesson } = useDeleteClassSchedule();
  const { mutateAsync: deleteSection, isPending: isDeleting } = useDeleteSection();

  const offerStudentActions = (student: StudentRow) =>
    showAppAlert(student.fullName, `${student.academicNumber} · الشعبة: ${name}`, [
      {
        text: 'نقل لشعبة أخرى',
        onPress: () =>
          navigation.navigate('MoveStudent', {
            student,
            fromGradeId: gradeId,
            fromGradeName: gradeName,
            fromSectionName: name,
          }),
      },
      {
        text: 'فك من الشعبة',
        style: 'destructive',
        onPress: () =>
          confirmFinal('فك من الشعبة', `فك "${student.fullName}"؟ يبقى الطالب وبياناته، بدون شعبة.`, () =>
            unassign(student.id),
          ),
      },
      { text: strings.common.cancel, style: 'cancel' },
    ]);

  const studentRow = (student: StudentRow) => ({
    id: student.id,
    title: student.fullName,
    subtitle: `${student.academicNumber} · اضغط للخيارات`,
    onPress: () => offerStudentActions(student),
  });

  const assignmentRow = ({ id, teacher, subject }: TeachingAssignment) => {
    const title = `${teacher.fullName} — ${subject.name}`;
    return {
      id,
      title,
      subtitle: 'اضغط لحذف الإسناد',
      onPress: () => confirmFinal('حذف إسناد', `حذف "${title}"؟`, () => deleteAssignment(id)),
    };
  };

  const lessonRow = ({ id, subject, dayOfWeek, startTime, endTime }: ClassScheduleEntry) => {
    const day = dayName(dayOfWeek);
    const question = `حذف حصة "${subject.name}" (${day} ${formatTime12(startTime)})؟ سجلات الحضور تبقى.`;
    return {
      id,
      title: `${subject.name} · ${day} ${formatTimeRange(startTime, endTime)}`,
      subtitle: 'اضغط لحذف الحصة',
      onPress: () => confirmFinal('حذف حصة', question, () => deleteLesson(id)),
    };
  };

  const lists = [students, assignments, lessons];
  const refetch = () => void Promise.all(lists.map((list) => list.refetch()));
  const failed = lists.find(({ isError }) => isError);
  const loaded = !failed && students.data && assignments.data && lessons.data;
  const groups: RecordGroup[] = loaded
    ? [
        { key: 'roster', heading: 'طلاب الشعبة', rows: students.data.map(studentRow) },
        { key: 'assignments', heading: 'إسنادات هذه الشعبة', rows: assignments.data.map(assignmentRow) },
        { key: 'schedule', heading: 'حصص هذه الشعبة', rows: lessons.data.map(lessonRow) },
      ]
    : [];

  const removeSection = async () => {
    await deleteSection(sectionId);
    if (navigation.isFocused()) navigation.goBack();
  };

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <RecordGroups
        header={
          <SectionSummary
            section={section}
            gradeName={gradeName}
            hasStudents={!!students.data?.length}
            deleting={isDeleting}
            onEdit={() => navigation.navigate('EditSection', { item: section })}
            onDelete={() => confirmFinal('حذف الشعبة', `حذف "${name}" وإسناداتها وحصصها؟`, removeSection)}
          />
        }
        groups={groups}
        inPlaceOfGroups={
          failed ? <ErrorView message={m2ErrorMessage(failed.error)} onRetry={refetch} /> : <LoadingView />
        }
        onRefresh={refetch}
        refreshing={lists.some(({ isFetching }) => isFetching)}
      />
    </Screen>
  );
}
