import { useState } from 'react';

import { useCreateAcademicYear, useCreateGrade, useCreateSection } from '../../writes';
import {
  newGradeRow,
  includedRows,
  isYearComplete,
  suggestedYear,
  mergeDuplicateGrades,
  type YearDraft,
} from './newYear';
import { useAcademicYears } from '../../queries';
import type { AcademicYear } from '../../records';
import { resumableCreation } from '../resumableCreation';
import { nextGradeOrder, parseSectionNames, sectionLabel } from '../../rules';
import { useGradeRows } from './useGradeRows';

/**
 * The state of the wizard for a new school year. Its steps are idempotent: submitting one again creates nothing twice.
 */
export function useNewYear() {
  const years = useAcademicYears();
  const [edited, setDraft] = useState<YearDraft>();
  const draft = edited ?? suggestedYear(years.data?.map(({ name }) => name));
  const [year, setYear] = useState<AcademicYear>();
  const gradeRows = useGradeRows();
  const { rows, setRows, changeRow, grades } = gradeRows;

  const { mutateAsync: createYear } = useCreateAcademicYear();
  const { mutateAsync: createGrade } = useCreateGrade();
  const { mutateAsync: createSection } = useCreateSection();
  const [creation] = useState(() => resumableCreation({ createGrade, createSection }));

  async function saveYear() {
    if (year) return;
    // Keeps the suggested name. Once the new year is in the list, another name would be suggested.
    setDraft(draft);
    setYear(await createYear({ ...draft, name: draft.name.trim() }));
  }

  async function saveGrades() {
    const distinct = mergeDuplicateGrades(rows);
    setRows(distinct);
    let order = nextGradeOrder(grades);
    for (const { key, gradeId, name } of includedRows(distinct)) {
      if (gradeId) continue;
      const grade = await creation.createGrade({ name: name.trim(), order });
      changeRow(key, { gradeId: grade.id, name: grade.name });
      order += 1;
    }
  }

  async function saveSections() {
    if (!year) return;
    for (const { key, gradeId, sections, sectionsDone } of includedRows(rows)) {
      if (sectionsDone || !gradeId) continue;
      await creation.createSections(parseSectionNames(sections), { gradeId, academicYearId: year.id });
      changeRow(key, { sectionsDone: true });
    }
  }

  const newSections = creation.createdSections().map(({ id, name, gradeId }) => {
    const grade = rows.find((row) => row.gradeId === gradeId);
    return { id, label: sectionLabel(grade?.name, name) };
  });

  return {
    ...gradeRows,
    draft,
    setDraft,
    // Until the other years are loaded, the suggested name may be one that exists.
    isDraftReady: !years.isLoading && isYearComplete(draft),
    year,
    newSections,
    addRow: (name?: string) => setRows([...rows, newGradeRow(name)]),
    removeRow: (key: string) => setRows(rows.filter((row) => row.key !== key)),
    saveYear,
    saveGrades,
    saveSections,
  };
}

export type NewYear = ReturnType<typeof useNewYear>;
export type NewSection = NewYear['newSections'][number];
