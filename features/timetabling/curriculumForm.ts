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

/** The rows of every grade, which are saved together. */
export const curriculaToEdit = (curricula: GradeCurriculum[]): GradeSubjectLoad[] =>
  curricula.flatMap(({ entries }) => entries.map((entry) => ({ gradeId: entry.gradeId, ...loadOf(entry) })));

export const sectionToEdit = ({ entries }: SectionCurriculumRecord): SubjectLoad[] => entries.map(loadOf);

/** The rows that differ from the record in what they say. */
export const changedLoads = (rows: SubjectLoad[], { entries }: SectionCurriculumRecord) =>
  rows.filter((row) => {
    const entry = entries.find(({ subjectId }) => subjectId === row.subjectId);
    return entry && JSON.stringify(loadOf(entry)) !== JSON.stringify(loadOf(row));
  });

/** The lessons that the grade asks for beside the room in its week. */
export function balanceOf(rows: GradeSubjectLoad[], { gradeId, weeklySlots }: GradeCurriculum) {
  const required = totalWeeklyPeriods(rows.filter((row) => row.gradeId === gradeId));
  return { required, slots: weeklySlots, spare: weeklySlots - required };
}

/** What the class schedule in force suggests for a subject, where the row says otherwise. */
export const suggestionFor = ({ suggestedWeeklyPeriods }: CurriculumEntry, { weeklyPeriods }: SubjectLoad) =>
  suggestedWeeklyPeriods === weeklyPeriods ? null : suggestedWeeklyPeriods;
