/*
 * Gathers the school's settings, sections, teachers and loads from the collections into the one
 * view that generating, moving and publishing work on. The parts build on each other: sections and
 * curriculum lead to courses, which also get their active teachers. The functions read the
 * collections anew when called, so a view doesn't follow later changes. The lookup for lessons
 * elsewhere takes such a view for its periods and section names.
 */
import { compareNames } from '../../core/text/arabic';
import type { CurriculumEntry, SlotBody, TimetableSettingsRecord } from '../../features/timetabling/records';
import {
  type Course,
  fullSectionName,
  type School,
  type SchoolSection,
  sectionCurriculum,
} from '../../features/timetabling/school';
import { withPeriods } from '../../features/timetabling/time';
import { activeYearOf } from '../academic/years';
import type { Institute } from '../institute';
import { defaultSettings } from './records';

export function settingsOf({ timetableSettings }: Institute): TimetableSettingsRecord {
  // Only the first stored record counts. Its id is dropped below because it isn't part of the
  // settings.
  const [stored] = timetableSettings.all();
  if (!stored) return withPeriods(defaultSettings);
  const { id, ...settings } = stored;
  return withPeriods(settings);
}

/** The active year's school as the timetable's rules see it. */
export function schoolOf(institute: Institute): School {
  const settings = settingsOf(institute);
  // Sorting works in place, so a copy is sorted to leave the collection's own order alone.
  const grades = [...institute.grades.all()].sort((a, b) => a.order - b.order);
  const sections = grades.flatMap(({ id, name: gradeName }) =>
    institute.sections
      .where('academicYearId', activeYearOf(institute)?.id ?? '')
      .filter(({ gradeId }) => gradeId === id)
      .sort((a, b) => compareNames(a.name, b.name))
      .map(({ id, name, gradeId }): SchoolSection => ({ id, name, gradeId, gradeName })),
  );
  const teachers = institute.accounts
    .where('role', 'TEACHER')
    .filter(({ isActive }) => isActive)
    .map(({ id, fullName }) => {
      // A teacher without saved hours gets no windows and no limits.
      const hours = institute.teacherHours.find(id);
      return {
        teacherId: id,
        teacherName: fullName,
        windows: hours?.windows ?? [],
        maxPeriodsPerDay: hours?.maxPeriodsPerDay ?? null,
        maxWorkingDays: hours?.maxWorkingDays ?? null,
      };
    });
  const curriculum = grades.flatMap((grade) =>
    institute.subjects.all().map((subject): CurriculumEntry => {
      // A subject without a load for the grade counts as 0 weekly periods and still appears in the
      // curriculum. A stored 0 is kept, since only missing values are replaced.
      const load = institute.gradeLoads.find(loadId(grade.id, subject.id));
      const ofGrade = sections.filter(({ gradeId }) => gradeId === grade.id);
      return {
        gradeId: grade.id,
        gradeName: grade.name,
        subjectId: subject.id,
        subjectName: subject.name,
        subjectColor: subject.color ?? null,
        weeklyPeriods: load?.weeklyPeriods ?? 0,
        maxPerDay: load?.maxPerDay ?? settings.defaultMaxSubjectPerDay,
        allowDoubleSessions: load?.allowDoubleSessions ?? false,
        suggestedWeeklyPeriods: usualCount(institute, ofGrade, subject.id),
      };
    }),
  );
  // Assignments of inactive teachers are dropped, so a course that requires a teacher may end up
  // with an empty teacherIds.
  const active = new Set(teachers.map(({ teacherId }) => teacherId));
  const courses = sections.flatMap((section) => {
    const assigned = institute.assignments
      .where('sectionId', section.id)
      .filter(({ teacherId }) => active.has(teacherId));
    const overrides = institute.sectionLoads.where('sectionId', section.id);
    return sectionCurriculum(section, curriculum, overrides, institute.subjects.all()).entries.map((entry): Course => ({
      ...entry,
      section,
      teacherIds: entry.requiresTeacher
        ? assigned.filter(({ subjectId }) => subjectId === entry.subjectId).map(({ teacherId }) => teacherId)
        : [],
    }));
  });
  return { settings, grades: grades.map(({ id, name }) => ({ id, name })), sections, teachers, curriculum, courses };
}

/**
 * The id of a grade's load, built from its owner and subject so that schoolOf finds it directly.
 * Stored loads must use the same format, or their subjects fall back to 0 weekly periods.
 */
export const loadId = (ownerId: string, subjectId: string) => `${ownerId}|${subjectId}`;

/** The most common number of weekly lessons of the subject in these sections; of two equally common ones the higher. */
function usualCount({ lessons }: Institute, sections: SchoolSection[], subjectId: string): number | null {
  // Sections without lessons in the subject are dropped, so they can't make 0 the usual number.
  const counts = sections
    .map(({ id }) => lessons.where('sectionId', id).filter((lesson) => lesson.subjectId === subjectId).length)
    .filter((count) => count > 0)
    .sort((a, b) => b - a);
  const often = (count: number | null) => counts.filter((other) => other === count).length;
  // The counts run from high to low and only a more frequent one takes over, so the higher wins a
  // tie: 4, 4, 3, 3 gives 4. The initial null occurs 0 times and gives way to the first count;
  // without counts it is the result.
  return counts.reduce<number | null>((usual, count) => (often(count) > often(usual) ? count : usual), null);
}

/**
 * Returns a function that finds the section where a teacher has a current lesson at a time. Some sections are ignored.
 */
export function lessonsElsewhere({ lessons }: Institute, school: School, leftOut: ReadonlySet<string>) {
  // Serves both as the filter for sections that count and as the source of their names.
  const others = new Map(
    school.sections.filter(({ id }) => !leftOut.has(id)).map((section) => [section.id, fullSectionName(section)]),
  );
  return (teacherId: string, { dayOfWeek, periodIndex }: SlotBody): string | undefined => {
    // An index beyond the current periods gives undefined, and then no lesson is found.
    const period = school.settings.periods[periodIndex];
    // Lessons have times but no period index, so overlap decides. A lesson from 08:30 to 09:15
    // blocks a period from 08:00 to 08:45, while one that starts at 08:45 doesn't. Comparing the
    // times as text works because they are written with leading zeros.
    const there = lessons
      .where('teacherId', teacherId)
      .find(
        (lesson) =>
          others.has(lesson.sectionId) &&
          lesson.dayOfWeek === dayOfWeek &&
          period &&
          lesson.startTime < period.endTime &&
          period.startTime < lesson.endTime,
      );
    return there && others.get(there.sectionId);
  };
}
