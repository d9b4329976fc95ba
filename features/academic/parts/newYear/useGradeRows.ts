import { useState } from 'react';

import { allOf } from '../../../../ui/lists';
import { existingRows, type GradeRow, withoutDoubles } from './newYear';
import { useGrades, useSectionsOfYear } from '../../queries';

/** The grades that may open in the new year, copied once from the current one; rows added before then follow them. */
export function useGradeRows() {
  const grades = useGrades();
  const currentSections = useSectionsOfYear();
  const [rows, setRows] = useState<GradeRow[]>([]);
  const [isBuilt, setBuilt] = useState(false);
  if (!isBuilt && grades.data && currentSections.data) {
    setBuilt(true);
    setRows(withoutDoubles([...existingRows(grades.data, currentSections.data), ...rows]));
  }

  const changeRow = (key: string, change: Partial<GradeRow>) =>
    setRows((all) => all.map((row) => (row.key === key ? { ...row, ...change } : row)));
  return { rows, setRows, changeRow, isBuilt, grades: grades.data, source: allOf({ grades, currentSections }) };
}
