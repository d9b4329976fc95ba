/*
 * Carries the creation of a school year through three saves: the year, then its grades, then their
 * sections. The sections request is bound to the id of the year that saveYear stored, and it sends
 * the grade ids that saveGrades wrote into the rows, so the saves have to run in this order. The
 * rows come from useGradeRows and also record progress: a gradeId or sectionsDone marks what a
 * repeated save can skip.
 */
import { useState } from 'react';

import { useAcademicYears, useCreateMissingGrades, useCreateMissingSections, useCreateNextYear } from '../../queries';
import {
  newGradeRow,
  includedRows,
  isYearComplete,
  suggestedYear,
  mergeDuplicateGrades,
  type GradeRow,
  type YearDraft,
} from './newYear';
import type { AcademicYear, Section } from '../../records';
import { findGradeByName, findSectionByName, parseSectionNames, sectionLabel } from '../../rules';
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
  const { rows, setRows } = gradeRows;
  const [sections, setSections] = useState<Section[]>([]);

  const { mutateAsync: createYear } = useCreateNextYear();
  const { mutateAsync: createGrades } = useCreateMissingGrades();
  const { mutateAsync: createSections } = useCreateMissingSections(year?.id);

  async function saveYear() {
    // The year is stored only after its request succeeds, so a failed save can be repeated, while
    // a repeat after success sends nothing.
    if (year) return;
    // Keeps the suggested name. Once the new year is in the list, another name would be suggested.
    setDraft(draft);
    setYear(await createYear({ ...draft, name: draft.name.trim() }));
  }

  async function saveGrades() {
    const distinct = mergeDuplicateGrades(rows);
    // Stored before the request, so that the merged rows stay even if it fails and no name is sent
    // twice.
    setRows(distinct);
    const isNew = ({ gradeId }: GradeRow) => !gradeId;
    const names = includedRows(distinct)
      .filter(isNew)
      .map(({ name }) => name.trim());
    if (names.length === 0) return;
    const grades = await createGrades(names);
    // Works on the latest rows, not those from before the request, so that changes made while it
    // was running are kept.
    setRows((latest) =>
      latest.map((row) => {
        // Rows are matched by name because a new row has no id yet. The created grade's name then
        // replaces the typed one. A row without a match stays new and is sent by the next save.
        const grade = row.include && isNew(row) ? findGradeByName(grades, row.name) : undefined;
        return grade ? { ...row, gradeId: grade.id, name: grade.name } : row;
      }),
    );
  }

  async function saveSections() {
    const missing = includedRows(rows)
      .filter(({ sectionsDone }) => !sectionsDone)
      .flatMap(sectionsOf);
    if (missing.length === 0) return;
    // A row is done only if each section it names is in the list. One of two is not enough, so the
    // next save sends both names again.
    const hasAll = (row: GradeRow, all: Section[]) => sectionsOf(row).every((one) => findSectionByName(all, one));
    // Replaces the stored sections instead of adding to them, and judges the rows by that same
    // list.
    const onCreated = (all: Section[]) => {
      setSections(all);
      setRows((latest) => latest.map((row) => ({ ...row, sectionsDone: row.include && hasAll(row, all) })));
    };
    await createSections({ sections: missing, onCreated });
  }

  const newSections = sections.map(({ id, name, gradeId }) => {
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

/**
 * Gives one entry for each parsed name: grade 'b' with "أ، ب" becomes two entries, both with
 * gradeId 'b'. Rows need their gradeId from saveGrades by then.
 */
const sectionsOf = ({ gradeId = '', sections }: GradeRow) =>
  parseSectionNames(sections).map((name) => ({ gradeId, name }));

export type NewYear = ReturnType<typeof useNewYear>;
export type NewSection = NewYear['newSections'][number];
