import { dateOf, type HhmmTime, type YmdDate, ymdOf } from '../../core/dates';
import { sectionLabel } from '../../features/academic/rules';
import { activeYearOf } from '../academic/years';
import type { Institute } from '../institute';

/**
 * Writes down every lesson with a teacher that has ended since this ran last. Pay is worked out from what was written
 * down, so that a changed timetable never rewrites the months before it: this runs before anybody reads the payroll and
 * before anything is written that could change the lessons.
 */
export function writeDownLessons(institute: Institute): void {
  const { clock, lessonsWritten } = institute;
  const now = clock.now();
  const since = lessonsWritten.until ?? now;
  // The clock of a test can go back.
  if (now <= since) {
    lessonsWritten.until ??= now;
    return;
  }
  for (const day = dateOf(ymdOf(since)); day <= now; day.setDate(day.getDate() + 1)) {
    writeDay(institute, ymdOf(day), since, now);
  }
  lessonsWritten.until = now;
}

function writeDay(institute: Institute, date: YmdDate, since: Date, now: Date): void {
  const { grades, lessons, sections, sessionsGiven, subjects } = institute;
  const yearId = activeYearOf(institute)?.id;
  // A lesson that was moved within its day after it had ended would come up again.
  const written = sessionsGiven.where('date', date);
  const isWritten = (teacherId: string, from: HhmmTime, to: HhmmTime) =>
    written.some(
      ({ teacherId: id, startTime = '', endTime = '' }) => id === teacherId && startTime < to && from < endTime,
    );
  for (const lesson of lessons.where('dayOfWeek', dateOf(date).getDay() as never)) {
    const { teacherId, startTime, endTime, sectionId, subjectId } = lesson;
    const end = new Date(`${date}T${endTime}`);
    const section = sections.get(sectionId);
    if (!teacherId || end <= since || end > now || section.academicYearId !== yearId) continue;
    if (isWritten(teacherId, startTime, endTime)) continue;
    sessionsGiven.add({
      id: `session-${date}-${lesson.id}`,
      teacherId,
      date,
      sectionId,
      startTime,
      endTime,
      subjectName: subjects.get(subjectId).name,
      sectionName: sectionLabel(grades.get(section.gradeId).name, section.name),
      origin: 'SCHEDULE',
      decision: null,
      paidAs: null,
    });
  }
}
