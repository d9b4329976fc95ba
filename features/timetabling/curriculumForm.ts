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

/** The rows whose values differ from the saved record. */
export const changedLoads = (rows: SubjectLoad[], { entries }: SectionCurriculumRecord) =>
  rows.filter((row) => {
    const entry = entries.find(({ subjectId }) => subjectId === row.subjectId);
    return entry && JSON.stringify(loadOf(entry)) !== JSON.stringify(loadOf(row));
  });

/** Compares the weekly lessons that the grade needs with its weekly slots. */
export function balanceOf(rows: GradeSubjectLoad[], { gradeId, weeklySlots }: GradeCurriculum) {
  const required = totalWeeklyPeriods(rows.filter((row) => row.gradeId === gradeId));
  return { required, slots: weeklySlots, spare: weeklySlots - required };
}

/** The number of weekly lessons in the current class schedule, or null if the row already has it. */
export const suggestionFor = ({ suggestedWeeklyPeriods }: CurriculumEntry, { weeklyPeriods }: SubjectLoad) =>
  suggestedWeeklyPeriods === weeklyPeriods ? null : suggestedWeeklyPeriods;
