import type { GradeCurriculum, TeacherAvailability } from './records';

/** Asked to teach more than their hours leave room for: no timetable can be made then. */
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
  const over = grades.filter(({ totalWeeklyPeriods, weeklySlots }) => totalWeeklyPeriods > weeklySlots).length;
  return { total: grades.length, ready: grades.length - missing - over, missing, over };
}
