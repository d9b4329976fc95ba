import { StyleSheet } from 'react-native';

import { Chip, ChipScroller } from '../../../../ui';
import type { StudentRow } from '../../../students/records';
import { candidateGrades } from '../../studentPicks';

interface Props {
  students: StudentRow[];
  gradeId: string | undefined;
  onChange: (gradeId: string | undefined) => void;
}

/**
 * Filters a list of students by grade. It stays visible while a grade is selected, because the list may then be empty.
 */
export function GradeFilter({ students, gradeId, onChange }: Props) {
  const grades = candidateGrades(students);
  if (grades.length <= 1 && !gradeId) return null;
  return (
    <ChipScroller style={styles.whole}>
      <Chip label="كل الصفوف" active={!gradeId} onPress={() => onChange(undefined)} />
      {grades.map(({ id, name }) => (
        <Chip key={id} label={name} active={id === gradeId} onPress={() => onChange(id)} />
      ))}
    </ChipScroller>
  );
}

const styles = StyleSheet.create({
  // Or a long list below would squeeze it.
  whole: { flexShrink: 0 },
});
