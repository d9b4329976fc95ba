import type { Assessment } from '../../features/assessments/records';
import { yearOf } from '../academic/years';
import type { Caller } from '../caller';
import type { Institute } from '../institute';
import { conflict, forbidden } from '../refusal';
import { pupilsOf } from '../reports/sectionLists';
import type { StudentRecord } from '../students/records';
import type { AssessmentRecord, MarkRecord } from './records';

/**
 * The teacher of an assessment: who created it or, if they no longer teach the class, who teaches it now. Null if
 * nobody does.
 */
export function ownerOf({ assignments }: Institute, { sectionId, subjectId, teacherId }: AssessmentRecord) {
  const teaching = assignments.where('sectionId', sectionId).filter((one) => one.subjectId === subjectId);
  return (teaching.find((one) => one.teacherId === teacherId) ?? teaching[0])?.teacherId ?? null;
}

/** Returns the assessment. Throws if it belongs to another teacher. */
export function requireAssessment({ account, institute }: Caller, id: string): AssessmentRecord {
  const assessment = institute.assessments.get(id);
  if (account.role === 'TEACHER' && ownerOf(institute, assessment) !== account.id) throw forbidden();
  return assessment;
}

/** Throws for a teacher if only the office may enter these marks. */
export function requireMarker({ account, institute }: Caller, { assessmentTypeId }: AssessmentRecord): void {
  const { name, teacherCanEnter } = institute.assessmentTypes.get(assessmentTypeId);
  if (account.role === 'TEACHER' && !teacherCanEnter) throw forbidden(`علامات «${name}» تُدخلها السكرتيرة`);
}

/** Throws if the section's year has been archived: no list shows its assessments any more. */
export function requireOpenYear(institute: Institute, { sectionId }: Pick<AssessmentRecord, 'sectionId'>): void {
  if (yearOf(institute, institute.sections.get(sectionId)).isArchived) {
    throw conflict('أُرشفت سنة هذه الشعبة، فلا تُعدَّل تقييماتها ولا علاماتها.');
  }
}

/** Whether the edit window of a mark is over. After it a teacher needs an approval to change the mark. */
export function isEditWindowOver({ account, institute }: Caller, { enteredAt }: MarkRecord): boolean {
  const { clock, assessmentSettings } = institute;
  const openSince = clock.now().getTime() - assessmentSettings.editWindowHours * 3_600_000;
  return account.role === 'TEACHER' && Date.parse(enteredAt) <= openSince;
}

/**
 * The students on an assessment's mark sheet: those of its section and, because their marks may need a correction, those
 * with a mark who have moved to another one since.
 */
export function studentsOnSheet(institute: Institute, { id, sectionId }: AssessmentRecord): StudentRecord[] {
  const { marks, students } = institute;
  const pupils = pupilsOf(institute, sectionId);
  const seated = new Set(pupils.map((pupil) => pupil.id));
  const movedOn = marks
    .where('assessmentId', id)
    .filter(({ studentId }) => !seated.has(studentId))
    .map(({ studentId }) => students.get(studentId));
  return [...pupils, ...movedOn.filter(({ status }) => status === 'ACTIVE')];
}

/** The number of students on the sheet, and of those who have a mark. */
export function progressOf(institute: Institute, assessment: AssessmentRecord) {
  const marked = new Set(institute.marks.where('assessmentId', assessment.id).map(({ studentId }) => studentId));
  const pupils = studentsOnSheet(institute, assessment);
  return { gradedCount: pupils.filter((pupil) => marked.has(pupil.id)).length, rosterCount: pupils.length };
}

/** The student's marks in the year of this enrolment, from all of its sections. */
export const marksInYear = (
  { assessments, marks, sections }: Institute,
  { id, academicYearId }: StudentRecord,
): { mark: MarkRecord; assessment: AssessmentRecord }[] =>
  marks
    .where('studentId', id)
    .map((mark) => ({ mark, assessment: assessments.get(mark.assessmentId) }))
    .filter(({ assessment }) => sections.get(assessment.sectionId).academicYearId === academicYearId);

/** An assessment as the lists return it. */
export function assessmentShown(institute: Institute, assessment: AssessmentRecord): Assessment {
  const { sections, subjects, assessmentTypes } = institute;
  const { id, title, date, maxScore, sectionId, subjectId, assessmentTypeId } = assessment;
  return {
    id,
    title,
    date,
    maxScore,
    teacherId: ownerOf(institute, assessment) ?? assessment.teacherId,
    section: { id: sectionId, name: sections.get(sectionId).name },
    subject: { name: subjects.get(subjectId).name },
    assessmentType: { name: assessmentTypes.get(assessmentTypeId).name },
    ...progressOf(institute, assessment),
  };
}

/** The assessments of the active year, newest first. */
export function currentAssessments({ assessments, sections, years }: Institute): AssessmentRecord[] {
  return assessments
    .all()
    .filter(({ sectionId }) => years.get(sections.get(sectionId).academicYearId).isActive)
    .reverse()
    .sort((a, b) => b.date.localeCompare(a.date));
}
