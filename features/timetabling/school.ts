import type { Subject } from '../academic/records';
import { sectionLabel } from '../academic/rules';
import type {
  AvailabilityBody,
  CurriculumEntry,
  GradeCurriculum,
  Named,
  SectionCurriculumEntry,
  SectionCurriculumRecord,
  SubjectLoad,
  TeacherAvailability,
  TimetableSettingsRecord,
} from './records';
import { countAvailableSlots } from './time';

export type SchoolSection = Named & { gradeId: string; gradeName: string };

/** A teacher's availability without the computed figures. */
export type StoredAvailability = AvailabilityBody & Pick<TeacherAvailability, 'teacherId' | 'teacherName'>;

/** One subject of one section. */
export type Course = SectionCurriculumEntry & {
  section: SchoolSection;
  /** Several teachers take turns with the lessons. Empty if no teacher is assigned. */
  teacherIds: string[];
};

/**
 * The data that all rules work on. The server builds it from an institute's records, and the in-memory API from
 * samples.
 */
export type School = {
  settings: TimetableSettingsRecord;
  grades: Named[];
  sections: SchoolSection[];
  teachers: StoredAvailability[];
  curriculum: CurriculumEntry[];
  /** All combinations of a section and a subject of its grade, including those without lessons. */
  courses: Course[];
};

/** "الصف السابع · أ" */
export const fullSectionName = ({ gradeName, name }: Pick<SchoolSection, 'gradeName' | 'name'>) =>
  sectionLabel(gradeName, name);

/** The teacher of each weekly lesson of a course. */
export const teachersOfLessons = ({ weeklyPeriods, teacherIds }: Course): (string | null)[] =>
  Array.from({ length: weeklyPeriods }, (_, index) => teacherIds[index % teacherIds.length] ?? null);

/** The number of weekly lessons by teacher. */
export function loadByTeacher(courses: Course[]): Map<string, number> {
  const loads = new Map<string, number>();
  for (const teacherId of courses.flatMap(teachersOfLessons)) {
    if (teacherId) loads.set(teacherId, (loads.get(teacherId) ?? 0) + 1);
  }
  return loads;
}

export const availableSlotsOf = (
  { windows, maxPeriodsPerDay, maxWorkingDays }: AvailabilityBody,
  settings: TimetableSettingsRecord,
) => countAvailableSlots(windows, settings, maxPeriodsPerDay, maxWorkingDays);

/** Adds the computed figures to the teachers' availability. */
export function teachersWithLoad({ teachers, courses, settings }: School): TeacherAvailability[] {
  const loads = loadByTeacher(courses);
  return teachers.map((teacher) => ({
    ...teacher,
    assignedLoad: loads.get(teacher.teacherId) ?? 0,
    availableSlots: availableSlotsOf(teacher, settings),
  }));
}

/** Double lessons need a daily limit of at least 2. */
export const withValidDoubleSessions = <Load extends Pick<SubjectLoad, 'maxPerDay' | 'allowDoubleSessions'>>(
  load: Load,
) => ({
  ...load,
  allowDoubleSessions: load.maxPerDay >= 2 && load.allowDoubleSessions,
});

export const totalWeeklyPeriods = (loads: Pick<SubjectLoad, 'weeklyPeriods'>[]) =>
  loads.reduce((sum, { weeklyPeriods }) => sum + weeklyPeriods, 0);

export const gradeCurricula = ({ grades, curriculum, settings }: Omit<School, 'courses'>): GradeCurriculum[] =>
  grades.map(({ id, name }) => {
    const entries = curriculum.filter(({ gradeId }) => gradeId === id);
    return {
      gradeId: id,
      gradeName: name,
      entries,
      totalWeeklyPeriods: totalWeeklyPeriods(entries),
      weeklySlots: settings.weeklySlots,
    };
  });

/** The grade's curriculum with the section's overrides applied. */
export function sectionCurriculum(
  section: SchoolSection,
  curriculum: CurriculumEntry[],
  overrides: readonly SubjectLoad[],
  subjects: Pick<Subject, 'id' | 'requiresTeacher'>[],
): SectionCurriculumRecord {
  const entries = curriculum
    .filter(({ gradeId }) => gradeId === section.gradeId)
    .map((row): SectionCurriculumEntry => {
      const override = overrides.find(({ subjectId }) => subjectId === row.subjectId);
      const { weeklyPeriods, maxPerDay, allowDoubleSessions } = { ...row, ...override };
      return {
        subjectId: row.subjectId,
        subjectName: row.subjectName,
        subjectColor: row.subjectColor,
        requiresTeacher: subjects.find(({ id }) => id === row.subjectId)?.requiresTeacher !== false,
        weeklyPeriods,
        maxPerDay,
        allowDoubleSessions,
        source: override ? 'SECTION' : 'GRADE',
        gradeWeeklyPeriods: row.weeklyPeriods,
      };
    });
  return {
    sectionId: section.id,
    sectionName: section.name,
    gradeId: section.gradeId,
    gradeName: section.gradeName,
    entries,
    totalWeeklyPeriods: totalWeeklyPeriods(entries),
  };
}
