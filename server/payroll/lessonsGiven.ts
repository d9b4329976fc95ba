import { sectionLabel } from '../../features/academic/rules';
import type { HeldLessonRecord } from '../attendance/records';
import type { Institute } from '../institute';

/** Saves a lesson that took place as a session to pay, with the names of that day. */
export function saveSession(institute: Institute, lesson: HeldLessonRecord): void {
  const { grades, sections, sessionsGiven, subjects } = institute;
  const { date, endTime, lessonId, sectionId, startTime, subjectId, teacherId } = lesson;
  const id = `session-${date}-${lessonId}`;
  if (!teacherId || sessionsGiven.find(id)) return;
  const { gradeId, name } = sections.get(sectionId);
  sessionsGiven.add({
    ...{ id, teacherId, date, sectionId, startTime, endTime },
    subjectName: subjects.get(subjectId).name,
    sectionName: sectionLabel(grades.get(gradeId).name, name),
    origin: 'SCHEDULE',
    decision: null,
    paidAs: null,
  });
}
