/*
 * Sums up teachers and grades as counts from figures computed beforehand. The teacher counts
 * overlap, since a teacher without windows can still be overloaded, whereas the grade counts split
 * the total.
 */
import type { GradeCurriculum, TeacherAvailability } from './records';

/** Whether a teacher has more lessons than available periods. No timetable can be generated then. */
export const isOverloaded = ({ assignedLoad, availableSlots }: TeacherAvailability) => assignedLoad > availableSlots;

export function teacherReadiness(teachers: TeacherAvailability[]) {
  const free = teachers.filter(({ windows }) => windows.length === 0).length;
  return {
    total: teachers.length,
    free,
    constrained: teachers.length - free,
    overloaded: teachers.filter(isOverloaded).length,
  };
}

export function curriculumReadiness(grades: GradeCurriculum[]) {
  const missing = grades.filter(({ totalWeeklyPeriods }) => totalWeeklyPeriods === 0).length;
  // A total of 0 can't exceed the weekly slots, so no grade is subtracted twice: 10 grades with 2
  // missing and 1 over leave 7 ready.
  const over = grades.filter(({ totalWeeklyPeriods, weeklySlots }) => totalWeeklyPeriods > weeklySlots).length;
  return { total: grades.length, ready: grades.length - missing - over, missing, over };
}
