import type { UserAccount } from '../../../accounts/records';
import { groupAssignments } from '../../assignments';
import type { Subject, TeachingAssignment } from '../../records';
import { useAcademicNavigation } from '../../routes';
import { TeachingBlock } from './TeachingBlock';

interface Props {
  assignments: TeachingAssignment[];
  search: string;
  onAssignment: (assignment: TeachingAssignment) => void;
}

/** Each subject with its teachers and the sections where they teach it. */
export function SubjectBlocks({ subjects, assignments, search, onAssignment }: Props & { subjects: Subject[] }) {
  const navigation = useAcademicNavigation();
  return groupAssignments('subject', subjects, assignments, search).map(({ owner: subject, lines, sectionCount }) => {
    const { id, name, code, color, requiresTeacher } = subject;
    const staffing = {
      tag: code,
      meta: sectionCount > 0 ? `${lines.length} أساتذة · ${sectionCount} شعب` : 'بلا أستاذ مُسنَد بعد',
      add: {
        label: 'أستاذ',
        onPress: () => navigation.navigate('CreateTeachingAssignment', { presetSubjectId: id }),
      },
    };
    return (
      <TeachingBlock
        key={id}
        testID={`subject-block-${id}`}
        title={name}
        onTitle={() => navigation.navigate('EditSubject', { item: subject })}
        dot={color}
        {...(requiresTeacher === false ? { tag: 'بلا أستاذ' } : staffing)}
        lines={lines.map(({ partner, ...line }) => ({ ...line, lead: `أ. ${partner}` }))}
        onAssignment={onAssignment}
      />
    );
  });
}

/** Each teacher with their subjects and the sections where they teach them. */
export function TeacherBlocks({ teachers, assignments, search, onAssignment }: Props & { teachers: UserAccount[] }) {
  const navigation = useAcademicNavigation();
  const owners = teachers.map(({ id, fullName }) => ({ id, name: fullName }));
  return groupAssignments('teacher', owners, assignments, search).map(
    ({ owner: { id, name }, lines, sectionCount }) => (
      <TeachingBlock
        key={id}
        testID={`teacher-block-${id}`}
        title={`أ. ${name}`}
        meta={sectionCount > 0 ? `${lines.length} مواد · ${sectionCount} شعب` : 'لم يُسند له شيء بعد'}
        add={{
          label: 'مادة',
          onPress: () => navigation.navigate('CreateTeachingAssignment', { presetTeacherId: id }),
        }}
        lines={lines.map(({ partner, ...line }) => ({ ...line, lead: partner }))}
        onAssignment={onAssignment}
      />
    ),
  );
}
