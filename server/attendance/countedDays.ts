import type { AttendanceStatus } from '../../features/attendance/records';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { hasWords } from './heldLessons';
import { dayId, pupilDays, statusOf, studentsOn } from './pupilDays';
import { gateRead } from './readings';
import type { AttendanceRecord, HeldLessonRecord } from './records';

export type RecordedDay = Pick<AttendanceRecord, 'studentId' | 'date' | 'status' | 'confirmed'>;
type CountedDay = Omit<RecordedDay, 'confirmed'>;

/** Whoever came to any lesson was there that day, and an excuse for one lesson excuses the others. */
const WEIGHTS: Record<AttendanceStatus, number> = { ABSENT: 0, EXCUSED: 1, LATE: 2, PRESENT: 2 };

/**
 * The students' days as every attendance rate counts them. Where the gate has read nobody, a day that no person has
 * judged counts by the first lesson that the student came to.
 */
export function countedDays(institute: Institute, students: readonly StudentRecord[]): CountedDay[] {
  const { clock, sections } = institute;
  const recorded = recordedDays(institute, students);
  const hasGate = gateRead(institute, 'students', clock.today());
  const lessons = lessonsWithoutGate(institute)
    .filter(({ date }) => date !== clock.today() || !hasGate)
    .flatMap(({ date, saved, sectionId, startTime }) =>
      students
        .filter(({ id, academicYearId }) => saved[id] && sections.get(sectionId).academicYearId === academicYearId)
        .map(({ id }) => ({ studentId: id, date, startTime, status: saved[id]!.status })),
    );
  if (lessons.length === 0) return recorded;
  lessons.sort((a, b) => WEIGHTS[a.status] - WEIGHTS[b.status] || b.startTime.localeCompare(a.startTime));
  // The last status of a day replaces those before.
  const days = [...lessons, ...recorded];
  return [...new Map<string, CountedDay>(days.map((day) => [dayId(day.studentId, day.date), day])).values()];
}

const filtered = new WeakMap<readonly HeldLessonRecord[], readonly HeldLessonRecord[]>();

/** The lessons of which only a person says who was there. A year has tens of thousands of others. */
function lessonsWithoutGate({ heldLessons }: Institute): readonly HeldLessonRecord[] {
  // The same list until a lesson changes.
  const unseen = heldLessons.where('seen', null);
  const known = filtered.get(unseen) ?? unseen.filter(hasWords);
  filtered.set(unseen, known);
  return known;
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
