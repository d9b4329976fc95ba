import { StyleSheet } from 'react-native';

import { Text, theme } from '../../../ui';
import { choicesOf, SelectField } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import type { useTeachingAssignments } from '../queries';
import type { TeachingAssignment } from '../records';

interface Props {
  /** False for a subject whose lessons have no teacher. */
  needsTeacher: boolean;
  /** The query that the candidates come from, for its loading and error states. */
  assignments: ReturnType<typeof useTeachingAssignments>;
  /** The assignments of the subject in the section. */
  candidates: TeachingAssignment[];
  teacherId: string | null | undefined;
  onChange: (teacherId: string) => void;
}

/** The teacher follows from the teaching assignments. There is only a choice where several teach the subject. */
export function LessonTeacher({ needsTeacher, assignments, candidates, teacherId, onChange }: Props) {
  const label = 'المدرّس';
  if (needsTeacher && (!assignments.data || candidates.length > 1)) {
    const teachers = candidates.map((candidate) => ({ id: candidate.teacherId, name: candidate.teacher.fullName }));
    const choices = choicesOf(assignments, teachers);
    return <SelectField label={label} searchable {...choices} value={teacherId} onChange={onChange} />;
  }
  const teacher = needsTeacher ? candidates[0]?.teacher : undefined;
  const whyNone = needsTeacher
    ? 'لا يوجد مدرّس مُسند لهذه المادة بهذه الشعبة (راجع إسنادات التدريس)'
    : 'مادة بلا أستاذ — الحصة بلا مدرّس ولا مراقب.';
  return (
    <FieldFrame kind="form" label={label} hint={teacher ? undefined : whyNone}>
      {teacher && <Text style={[styles.name, { color: theme().ink }]}>{teacher.fullName}</Text>}
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  name: { fontSize: 15 },
});
