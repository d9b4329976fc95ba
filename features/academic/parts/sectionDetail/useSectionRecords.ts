/*
 * Turns the students, teaching assignments and lessons of one section into three groups of
 * pressable rows. The three queries are combined, and the groups stay empty until the combined
 * result has data. Pressing a student opens a menu, from which moving goes to the caller through
 * onMove and unassigning is handled here; pressing an assignment or a lesson asks directly whether
 * to delete it. Each removal passes through confirmFinal before its request is sent.
 */
import { formatTime12, formatTimeRange } from '../../../../core/dates';
import { NotSent } from '../../../../core/http/errors';
import { strings } from '../../../../core/text/strings';
import { dayName } from '../../../../core/weekdays';
import { showAppAlert } from '../../../../ui';
import { allOf } from '../../../../ui/lists';
import { assignmentTitle } from '../../assignments';
import {
  useClassSchedule,
  useDeleteClassSchedule,
  useDeleteTeachingAssignment,
  useStudents,
  useTeachingAssignments,
  useUnassignStudentFromSection,
} from '../../queries';
import type { ClassScheduleEntry, Section, TeachingAssignment } from '../../records';
import { fetchStudentProfile } from '../../../students/api';
import type { StudentRow } from '../../../students/records';
import { confirmFinal } from '../../../../ui/overlays';
import { sectionLabel } from '../../rules';
import type { RecordGroup } from './RecordGroups';

/** A section's students, teaching assignments and lessons as rows, each with its actions. */
export function useSectionRecords({ id: sectionId, name }: Section, onMove: (student: StudentRow) => void) {
  const students = useStudents({ sectionId });
  const assignments = useTeachingAssignments({ sectionId });
  const lessons = useClassSchedule({ sectionId });

  // The callbacks given to confirmFinal return the promises of these three, so a failed request
  // reaches it as a rejection.
  const { mutateAsync: unassign } = useUnassignStudentFromSection();
  const { mutateAsync: deleteAssignment } = useDeleteTeachingAssignment();
  const { mutateAsync: deleteLesson } = useDeleteClassSchedule();

  // In a past year's section, or if somebody else has moved them meanwhile, the student is in another one now. Older
  // servers would take them out of that one.
  const unassignFromHere = async ({ id, fullName }: StudentRow) => {
    const { grade, section } = await fetchStudentProfile(id);
    // Compares with the profile fetched just now, since the row that was pressed may come from an
    // outdated list.
    if (section?.id === sectionId) return unassign({ studentId: id, sectionId });
    // The list still shows a student who has left, so it is loaded again. Nothing waits for that;
    // the error below follows at once.
    void students.refetch();
    const place = section ? `في ${sectionLabel(grade?.name, section.name)}` : 'بلا شعبة';
    // Throwing makes the promise reject. Returning normally would look as if the student had been
    // unassigned.
    throw new NotSent(`«${fullName}» الآن ${place}. لم يتغيّر شيء.`);
  };

  // A missing academic number is filtered out before joining, so that no separator is left
  // dangling.
  const offerStudentActions = (student: StudentRow) =>
    showAppAlert(student.fullName, [student.academicNumber, `الشعبة: ${name}`].filter(Boolean).join(' · '), [
      { text: 'نقل لشعبة أخرى', onPress: () => onMove(student) },
      {
        text: 'فك من الشعبة',
        style: 'destructive',
        onPress: () =>
          confirmFinal('فك من الشعبة', `فك "${student.fullName}"؟ يبقى الطالب وبياناته، بدون شعبة.`, () =>
            unassignFromHere(student),
          ),
      },
      { text: strings.common.cancel, style: 'cancel' },
    ]);

  const studentRow = (student: StudentRow) => ({
    id: student.id,
    title: student.fullName,
    subtitle: [student.academicNumber, 'اضغط للخيارات'].filter(Boolean).join(' · '),
    onPress: () => offerStudentActions(student),
  });

  const assignmentRow = (assignment: TeachingAssignment) => {
    const title = assignmentTitle(assignment);
    return {
      id: assignment.id,
      title,
      subtitle: 'اضغط لحذف الإسناد',
      onPress: () => confirmFinal('حذف إسناد', `حذف "${title}"؟`, () => deleteAssignment(assignment.id)),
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

  const query = allOf({ students, assignments, lessons });
  // The keys have to stay distinct and stable, because RecordGroups remembers under them which
  // groups the user has opened or closed.
  const groups: RecordGroup[] = query.data
    ? [
        { key: 'roster', heading: 'طلاب الشعبة', rows: query.data.students.map(studentRow) },
        { key: 'assignments', heading: 'إسنادات هذه الشعبة', rows: query.data.assignments.map(assignmentRow) },
        { key: 'schedule', heading: 'حصص هذه الشعبة', rows: query.data.lessons.map(lessonRow) },
      ]
    : [];

  // Depends on the students query alone, so it can be known before the other two have loaded. It
  // is false while the students are loading, not only when there are none.
  return { query, groups, hasStudents: !!students.data?.length };
}
