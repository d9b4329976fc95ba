import { useState } from 'react';

import { allOf } from '../../../../ui/lists';
import { existingGradeRows, type GradeRow, mergeDuplicateGrades } from './newYear';
import { useGrades, useSectionsOfYear } from '../../queries';

/**
 * The rows of the grades step. They are copied from the current year once it is loaded; rows that the user has added by
 * then stay below them.
 */
export function useGradeRows() {
  const grades = useGrades();
  const currentSections = useSectionsOfYear();
  const [rows, setRows] = useState<GradeRow[]>([]);
  const [isBuilt, setBuilt] = useState(false);
  if (!isBuilt && grades.data && currentSections.data) {
    setBuilt(true);
    setRows(mergeDuplicateGrades([...existingGradeRows(grades.data, currentSections.data), ...rows]));
  }

  const changeRow = (key: string, change: Partial<GradeRow>) =>
    setRows((all) => all.map((row) => (row.key === key ? { ...row, ...change } : row)));
  return { rows, setRows, changeRow, isBuilt, grades: grades.data, source: allOf({ grades, currentSections }) };
}
