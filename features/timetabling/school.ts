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

/** A teacher's availability as it is stored, without the figures that follow from it. */
export type StoredAvailability = AvailabilityBody & Pick<TeacherAvailability, 'teacherId' | 'teacherName'>;

/** One subject of one section. */
export type Course = SectionCurriculumEntry & {
  section: SchoolSection;
  /** Several teachers share the lessons in turn. Empty for a subject that nobody is to teach. */
  teacherIds: string[];
};

/** All that the rules judge by: an institute's own records, or the sample ones. */
export type School = {
  settings: TimetableSettingsRecord;
  grades: Named[];
  sections: SchoolSection[];
  teachers: StoredAvailability[];
  curriculum: CurriculumEntry[];
  /** Every section with every subject of its grade's curriculum, also those with no lessons. */
  courses: Course[];
};

/** "الصف السابع · أ" */
export const fullSectionName = ({ gradeName, name }: Pick<SchoolSection, 'gradeName' | 'name'>) =>
  sectionLabel(gradeName, name);

/** Who gives each of a course's weekly lessons. */
export const teachersOfLessons = ({ weeklyPeriods, teacherIds }: Course): (string | null)[] =>
  Array.from({ length: weeklyPeriods }, (_, index) => teacherIds[index % teacherIds.length] ?? null);

/** Each teacher's weekly lessons. */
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

/** The teachers with their load in the whole school. */
export function teachersWithLoad({ teachers, courses, settings }: School): TeacherAvailability[] {
  const loads = loadByTeacher(courses);
  return teachers.map((teacher) => ({
    ...teacher,
    assignedLoad: loads.get(teacher.teacherId) ?? 0,
    availableSlots: availableSlotsOf(teacher, settings),
  }));
}

/** Two lessons in a row need two lessons a day. */
export const withSoundDoubles = <Load extends Pick<SubjectLoad, 'maxPerDay' | 'allowDoubleSessions'>>(load: Load) => ({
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

/** The grade's curriculum with what the section has of its own in place. */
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
