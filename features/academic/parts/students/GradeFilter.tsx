import { StyleSheet } from 'react-native';

import { Chip, ChipScroller } from '../../../../ui';
import type { StudentRow } from '../../../students/records';
import { candidateGrades } from '../../../students/studentPicks';

interface Props {
  students: StudentRow[];
  gradeId: string | undefined;
  onChange: (gradeId: string | undefined) => void;
}

/** Narrows a list of students to one of their grades. A choice stays in sight: it may leave the list empty. */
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
  // A long list under it would press it flat.
  whole: { flexShrink: 0 },
});
