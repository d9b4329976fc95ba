import type {
  CurriculumEntry,
  GradeCurriculum,
  GradeSubjectLoad,
  SectionCurriculumRecord,
  SubjectLoad,
} from './records';
import { totalWeeklyPeriods } from './school';

const loadOf = ({ subjectId, weeklyPeriods, maxPerDay, allowDoubleSessions }: SubjectLoad): SubjectLoad => ({
  subjectId,
  weeklyPeriods,
  maxPerDay,
  allowDoubleSessions,
});

/** The entries of all grades in one list, because they are saved together. */
export const curriculaToEdit = (curricula: GradeCurriculum[]): GradeSubjectLoad[] =>
  curricula.flatMap(({ entries }) => entries.map((entry) => ({ gradeId: entry.gradeId, ...loadOf(entry) })));

export const sectionToEdit = ({ entries }: SectionCurriculumRecord): SubjectLoad[] => entries.map(loadOf);

/**
 * The rows that the person has changed. Sending the others would undo what somebody else has saved since. Rows of a save
 * whose answer was lost count as changed even if they are back at the old value: the server may have the other one.
 */
export const changedLoads = <Load extends SubjectLoad>(rows: Load[], saved: Load[], inDoubt: Load[] = []) =>
  rows.filter(
    (row, index) =>
      JSON.stringify(row) !== JSON.stringify(saved[index]) || inDoubt.some((sent) => isSameSubject(row, sent)),
  );

/** The rows as they were read after saving `sent`, with those that the person has changed since. */
export const withLaterChanges = <Load extends Subject>(fresh: Load[], latest: Load[], sent: Load[]) => {
  const later = latest.filter((row) => !sent.includes(row));
  return fresh.map((row) => later.find((other) => isSameSubject(row, other)) ?? row);
};

type Subject = Pick<SubjectLoad, 'subjectId'> & { gradeId?: string };

export const isSameSubject = (row: Subject, other: Subject) =>
  row.gradeId === other.gradeId && row.subjectId === other.subjectId;

/** Compares the weekly lessons that the grade needs with its weekly slots. */
export function balanceOf(rows: GradeSubjectLoad[], { gradeId, weeklySlots }: GradeCurriculum) {
  const required = totalWeeklyPeriods(rows.filter((row) => row.gradeId === gradeId));
  return { required, slots: weeklySlots, spare: weeklySlots - required };
}

/** The number of weekly lessons in the current class schedule, or null if the row already has it. */
export const suggestionFor = ({ suggestedWeeklyPeriods }: CurriculumEntry, { weeklyPeriods }: SubjectLoad) =>
  suggestedWeeklyPeriods === weeklyPeriods ? null : suggestedWeeklyPeriods;
