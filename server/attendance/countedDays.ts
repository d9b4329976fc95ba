import { activeYearOf } from '../academic/years';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { judgePastDays } from './pastDays';
import { pupilDays, statusOf } from './pupilDays';
import type { AttendanceRecord } from './records';

export type CountedDay = Pick<AttendanceRecord, 'studentId' | 'date' | 'status' | 'confirmed'>;

/**
 * The students' days as every rate counts them: past ones as they were kept, today's as the gate and people have it up
 * to now.
 */
export function countedDays(institute: Institute, students: readonly StudentRecord[]): CountedDay[] {
  judgePastDays(institute);
  const { attendance, clock } = institute;
  const today = clock.today();
  const yearId = activeYearOf(institute)?.id;
  const pupils = students.filter(
    ({ academicYearId, sectionId, status }) => academicYearId === yearId && sectionId && status === 'ACTIVE',
  );
  const changing = new Set(pupils.map(({ id }) => id));
  const kept = students.flatMap(({ id }) =>
    attendance.where('studentId', id).filter(({ date }) => date !== today || !changing.has(id)),
  );
  const now = pupilDays(institute, pupils, today).flatMap((day) => {
    const status = statusOf(day);
    return status ? [{ studentId: day.student.id, date: today, status, confirmed: day.record?.confirmed ?? null }] : [];
  });
  return [...kept, ...now];
}
