import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { pupilDays, statusOf, studentsOn } from './pupilDays';
import type { AttendanceRecord } from './records';

export type CountedDay = Pick<AttendanceRecord, 'studentId' | 'date' | 'status' | 'confirmed'>;

/**
 * The students' days in the year of their enrolment, as every attendance rate counts them: past days as they were
 * saved, today by the current readings and confirmations.
 */
export function countedDays(institute: Institute, students: readonly StudentRecord[]): CountedDay[] {
  const { attendance, clock, sections } = institute;
  const today = clock.today();
  const isOwnYear = ({ academicYearId }: StudentRecord, sectionId: string) =>
    sections.get(sectionId).academicYearId === academicYearId;
  const atSchool = studentsOn(institute, today, students)
    .filter(({ student, sectionId }) => isOwnYear(student, sectionId))
    .map(({ student }) => student);
  const changing = new Set(atSchool.map(({ id }) => id));
  const kept = students.flatMap((student) =>
    attendance
      .where('studentId', student.id)
      .filter(({ date, sectionId }) => isOwnYear(student, sectionId) && (date !== today || !changing.has(student.id))),
  );
  const now = pupilDays(institute, atSchool, today).flatMap((day) => {
    const status = statusOf(day);
    return status ? [{ studentId: day.student.id, date: today, status, confirmed: day.record?.confirmed ?? null }] : [];
  });
  return [...kept, ...now];
}
