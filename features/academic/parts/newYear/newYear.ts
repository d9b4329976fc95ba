import { toYMD, type YmdDate } from '../../../../core/dates';
import type { Grade, Section } from '../../records';
import { findGradeByName, gradesWithSections, parseSectionNames } from '../../rules';

const APRIL = 3;
const JUNE = 5;
const SEPTEMBER = 8;

export type YearDraft = { name: string; startDate: YmdDate; endDate: YmdDate };

/** The next school year that doesn't exist yet. From April on, it is the one that begins in autumn. */
export function suggestedYear(takenNames: string[] = []): YearDraft {
  const today = new Date();
  let year = today.getMonth() >= APRIL ? today.getFullYear() : today.getFullYear() - 1;
  while (takenNames.includes(`${year}-${year + 1}`)) year += 1;
  return { name: `${year}-${year + 1}`, startDate: toYMD(year, SEPTEMBER, 1), endDate: toYMD(year + 1, JUNE, 30) };
}

export const isYearComplete = ({ name, startDate, endDate }: YearDraft) =>
  !!name.trim() && !!startDate && !!endDate && startDate < endDate;

/** A grade that may be opened in the new year. */
export type GradeRow = {
  key: string;
  /** Undefined until the grade has been created. */
  gradeId?: string;
  name: string;
  include: boolean;
  /** The names of its sections, as typed: "أ، ب". */
  sections: string;
  sectionsDone: boolean;
};

let added = 0;

export const newGradeRow = (name = ''): GradeRow => ({
  key: `new-${(added += 1)}`,
  name,
  include: true,
  sections: 'أ',
  sectionsDone: false,
});

/**
 * One row for each grade. Grades with sections in the current year are ticked. Without any current sections, all are.
 */
export const existingGradeRows = (grades: Grade[], currentSections: Section[]): GradeRow[] =>
  gradesWithSections(grades, currentSections).map(({ grade: { id, name }, sections }) => ({
    key: id,
    gradeId: id,
    name,
    include: currentSections.length === 0 || sections.length > 0,
    sections: sections.map((section) => section.name).join('، ') || 'أ',
    sectionsDone: false,
  }));

/** Merges an added row into an earlier one of the same grade, which is ticked if one of the two was. */
export function mergeDuplicateGrades(rows: GradeRow[]): GradeRow[] {
  return rows.reduce<GradeRow[]>((kept, row) => {
    const same = row.gradeId ? undefined : findGradeByName(kept, row.name);
    if (!same) return [...kept, row];
    return kept.map((other) => (other === same ? { ...other, include: other.include || row.include } : other));
  }, []);
}

export const includedRows = (rows: GradeRow[]) =>
  rows.filter(({ include, gradeId, name }) => include && (gradeId || name.trim()));

/** How many sections are still to be created. */
export const pendingSections = (rows: GradeRow[]) =>
  includedRows(rows)
    .filter(({ sectionsDone }) => !sectionsDone)
    .reduce((sum, { sections }) => sum + parseSectionNames(sections).length, 0);
