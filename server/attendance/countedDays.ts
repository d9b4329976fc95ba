import type { YmdDate } from '../../core/dates';
import { memoize } from '../../core/memoize';
import type { AttendanceStatus } from '../../features/attendance/records';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { lessonsOf } from './lessons';
import { dayId, pupilDays, statusOf, studentsOn } from './pupilDays';
import type { AttendanceRecord } from './records';

export type RecordedDay = Pick<AttendanceRecord, 'studentId' | 'date' | 'status' | 'confirmed'>;
type CountedDay = Omit<RecordedDay, 'confirmed'>;

const WORST_FIRST: AttendanceStatus[] = ['ABSENT', 'EXCUSED', 'LATE', 'PRESENT'];

/**
 * The students' days as every attendance rate counts them. A day that neither a person nor the gate has judged counts by
 * the best status of its lessons.
 */
export function countedDays(institute: Institute, students: readonly StudentRecord[]): CountedDay[] {
  const recorded = recordedDays(institute, students);
  // Spares most of a year's lessons, which are tens of thousands.
  const isIncomplete = memoize((date: YmdDate) => recorded.filter((day) => day.date === date).length < students.length);
  // A lesson is saved when it is over or somebody records it. Until then, whoever is missing may still come.
  const isSaved = (id: string) => !!institute.heldLessons.find(id);
  const lessons = lessonsOf(institute, students, ({ date, id }) => isIncomplete(date) && isSaved(id)).sort(
    (a, b) => WORST_FIRST.indexOf(a.status) - WORST_FIRST.indexOf(b.status),
  );
  // The last status of a day replaces those before.
  const days = [...lessons, ...recorded].map((day) => [dayId(day.studentId, day.date), day] as const);
  return [...new Map<string, CountedDay>(days).values()];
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
