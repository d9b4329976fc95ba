import type { YmdDate } from '../../core/dates';
import { memoize } from '../../core/memoize';
import type { AttendanceStatus } from '../../features/attendance/records';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { lessonsOf } from './lessons';
import { dayId, pupilDays, statusOf, studentsOn } from './pupilDays';
import { gateRead } from './readings';
import type { AttendanceRecord } from './records';

export type RecordedDay = Pick<AttendanceRecord, 'studentId' | 'date' | 'status' | 'confirmed'>;
type CountedDay = Omit<RecordedDay, 'confirmed'>;

const WORST_FIRST: AttendanceStatus[] = ['ABSENT', 'EXCUSED', 'LATE', 'PRESENT'];

/**
 * The students' days as every attendance rate counts them. Where the gate has read nobody, a day that no person has
 * judged counts by the best status of its lessons.
 */
export function countedDays(institute: Institute, students: readonly StudentRecord[]): CountedDay[] {
  const isWithoutGate = memoize((date: YmdDate) => !gateRead(institute, 'students', date));
  const lessons = lessonsOf(institute, students, isWithoutGate).sort(
    (a, b) => WORST_FIRST.indexOf(a.status) - WORST_FIRST.indexOf(b.status),
  );
  // The last status of a day replaces those before.
  const days = [...lessons, ...recordedDays(institute, students)];
  return [...new Map<string, CountedDay>(days.map((day) => [dayId(day.studentId, day.date), day])).values()];
}

/**
 * The students' days in the year of their enrolment: past days as they were saved, today by the current readings and
 * confirmations.
 */
export function recordedDays(institute: Institute, students: readonly StudentRecord[]): RecordedDay[] {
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
