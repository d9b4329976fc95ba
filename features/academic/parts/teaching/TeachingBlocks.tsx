/*
 * Groups teaching assignments by subject or by teacher and draws a `TeachingBlock` for each group
 * that the search leaves. Both lists work alike: `groupAssignments` builds the groups,
 * `findGroups` applies the search, and a memoised block turns a group into titles, counts and
 * navigation. The caller should pass arrays and an `onAssignment` that stay the same between
 * renders, or the memoisation has no effect.
 */
import { memo, useMemo } from 'react';

import type { UserAccount } from '../../../accounts/records';
import { type AssignmentGroup, findGroups, groupAssignments } from '../../assignments';
import type { Subject, TeachingAssignment } from '../../records';
import { useAcademicNavigation } from '../../routes';
import { TeachingBlock } from './TeachingBlock';

interface Props {
  assignments: TeachingAssignment[];
  search: string;
  onAssignment: (assignment: TeachingAssignment) => void;
}

type BlockProps<T extends { id: string; name: string }> = Pick<Props, 'onAssignment'> & { group: AssignmentGroup<T> };

/** Each subject with its teachers and the sections where they teach it. */
export const SubjectBlocks = memo(function SubjectBlocks(props: Props & { subjects: Subject[] }) {
  const { subjects, assignments, search, onAssignment } = props;
  // Grouping is repeated only when one of the two arrays is replaced. Typing in the search runs
  // just `findGroups` on the finished groups.
  const groups = useMemo(() => groupAssignments('subject', subjects, assignments), [subjects, assignments]);
  return findGroups(groups, search).map((group) => (
    <SubjectBlock key={group.owner.id} group={group} onAssignment={onAssignment} />
  ));
});

const SubjectBlock = memo(function SubjectBlock({ group, onAssignment }: BlockProps<Subject>) {
  const navigation = useAcademicNavigation();
  // In each line `partner` is the other side of the pairing, here the teacher's name. It is taken
  // out below and passed on as `lead`.
  const { owner: subject, lines, sectionCount } = group;
  const { id, name, code, color, requiresTeacher } = subject;
  // Kept together so that a subject whose `requiresTeacher` is exactly false drops the code, the
  // counts and the add button in one go. An undefined value still gets them. Three lines with a
  // `sectionCount` of 5 read "3 أساتذة · 5 شعب".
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

/** Each teacher with their subjects and the sections where they teach them. */
export const TeacherBlocks = memo(function TeacherBlocks(props: Props & { teachers: UserAccount[] }) {
  const { teachers, assignments, search, onAssignment } = props;
  const groups = useMemo(() => {
    // Accounts have a `fullName`, while the grouping needs owners with a `name`. Mapping inside
    // the memo avoids new owner objects on each render.
    const owners = teachers.map(({ id, fullName }) => ({ id, name: fullName }));
    return groupAssignments('teacher', owners, assignments);
  }, [teachers, assignments]);
  return findGroups(groups, search).map((group) => (
    <TeacherBlock key={group.owner.id} group={group} onAssignment={onAssignment} />
  ));
});

const TeacherBlock = memo(function TeacherBlock({ group, onAssignment }: BlockProps<{ id: string; name: string }>) {
  const navigation = useAcademicNavigation();
  const { owner, lines, sectionCount } = group;
  return (
    <TeachingBlock
      testID={`teacher-block-${owner.id}`}
      title={`أ. ${owner.name}`}
      meta={sectionCount > 0 ? `${lines.length} مواد · ${sectionCount} شعب` : 'لم يُسند له شيء بعد'}
      add={{
        label: 'مادة',
        // Opens the same form as a subject's add button, but with the teacher filled in instead of
        // the subject.
        onPress: () => navigation.navigate('CreateTeachingAssignment', { presetTeacherId: owner.id }),
      }}
      lines={lines.map(({ partner, ...line }) => ({ ...line, lead: partner }))}
      onAssignment={onAssignment}
    />
  );
});
