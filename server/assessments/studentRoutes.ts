/*
 * Shows one student's marks in the year of their enrolment with the weighted average, and the
 * place of that average in their section. Both routes let requireStudent check the caller first
 * and then build on marksShown, so the rank rests on the same marks that the student sees.
 */
import { weightedAverage } from '../../features/assessments/rules';
import type { StudentGrades, StudentMark, StudentRank } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { everyone } from '../caller';
import type { Institute } from '../institute';
import { pupilsOf } from '../reports/sectionLists';
import type { StudentRecord } from '../students/records';
import { marksInYear } from './assessments';

/** What a student and their guardians see of the marks. */
export function studentMarkRoutes(api: Api): void {
  api.get('/students/:id/grades', { for: everyone }, (caller, { id }): StudentGrades => {
    const grades = marksShown(caller.institute, requireStudent(caller, id));
    // No record says which term it belongs to, so there is none to compare with.
    return { grades, weightedAverage: weightedAverage(grades), termComparison: null };
  });

  api.get('/students/:id/rank', { for: everyone }, (caller, { id }): StudentRank => {
    const student = requireStudent(caller, id);
    const { institute } = caller;
    // Without a section the list is empty, which gives a null rank and a total of 0.
    const pupils = student.sectionId ? pupilsOf(institute, student.sectionId) : [];
    const average = weightedAverage(marksShown(institute, student));
    const others = pupils.map((pupil) => weightedAverage(marksShown(institute, pupil)));
    const isPlaced = average !== null && pupils.some((pupil) => pupil.id === id);
    // Equal averages share a rank: 90, 80, 80 and 70 give 1, 2, 2 and 4. The student's own average
    // is among the others but isn't greater than itself. Pupils without an average are passed over
    // here, yet count in totalStudents.
    const rank = isPlaced ? 1 + others.filter((other) => other !== null && other > average).length : null;
    return { rank, totalStudents: pupils.length };
  });
}

/** The student's marks, newest first. */
function marksShown(institute: Institute, student: StudentRecord): StudentMark[] {
  const { assessmentTypes, subjects } = institute;
  return marksInYear(institute, student)
    .map(({ mark: { id, score }, assessment }) => {
      const { title, date, maxScore, subjectId, assessmentTypeId } = assessment;
      const { id: typeId, name, weight, inputMode } = assessmentTypes.get(assessmentTypeId);
      const subject = { id: subjectId, name: subjects.get(subjectId).name };
      const assessmentType = { id: typeId, name, weight, inputMode };
      return { id, score, assessment: { title, date, maxScore, subject, assessmentType } };
    })
    .sort((a, b) => b.assessment.date.localeCompare(a.assessment.date));
}
