import type { Institute } from '../institute';

/** Keeps what was saved in lessons that go, unless the student's whole day says it already. */
export function freeMarks({ attendance, lessonMarks }: Institute, lessonIds: ReadonlySet<string>) {
  const days = new Set(attendance.all().map(({ studentId, date }) => `${studentId} ${date}`));
  const marks = lessonMarks.all().filter(({ lessonId }) => lessonId && lessonIds.has(lessonId));
  const covered = marks.filter(({ studentId, date }) => days.has(`${studentId} ${date}`));
  covered.forEach(({ id }) => lessonMarks.remove(id));
  const kept = marks.filter(({ id }) => lessonMarks.find(id));
  kept.forEach(({ id }) => lessonMarks.change(id, { lessonId: null }));
  return { removedAttendanceRecords: covered.length, detachedAttendanceRecords: kept.length };
}
