/*
 * Decides whether a timetable can be generated from a school's data, and describes each obstacle
 * as an issue with the required and available numbers of periods. inGrades narrows the school
 * first, four independent checks each return a list of issues, and findIssues joins the lists.
 * feasibilityOf then lets a single error block generation, while warnings pass. feasibilityReport
 * runs this chain once for the requested grades and once for each grade alone. The checks only
 * read the school and share no state.
 */
import type { Feasibility, FeasibilityIssue, FeasibilityReport, GradeReadiness } from './records';
import { availableSlotsOf, loadByTeacher, type School, totalWeeklyPeriods } from './school';

/** Limits the school to these grades. Without grades it is unchanged. */
export function inGrades(school: School, gradeIds: string[] = []): School {
  if (gradeIds.length === 0) return school;
  // Teachers and settings stay whole. A teacher's load is then summed from the remaining courses
  // only, but compared with the availability of the full week.
  return {
    ...school,
    grades: school.grades.filter(({ id }) => gradeIds.includes(id)),
    sections: school.sections.filter(({ gradeId }) => gradeIds.includes(gradeId)),
    curriculum: school.curriculum.filter(({ gradeId }) => gradeIds.includes(gradeId)),
    courses: school.courses.filter(({ section }) => gradeIds.includes(section.gradeId)),
  };
}

/**
 * Without issues the result is ok, because "every" holds for an empty list.
 */
export const feasibilityOf = (issues: FeasibilityIssue[]): Feasibility => ({
  ok: issues.every(({ level }) => level !== 'ERROR'),
  issues,
});

/** The problems in the settings, the teachers' availability and the curriculum that affect generating a timetable. */
export const findIssues = (school: School): FeasibilityIssue[] => [
  ...settingsIssues(school),
  ...teacherIssues(school),
  ...nothingToPlan(school),
  ...curriculumIssues(school),
];

/** Checks the requested grades together, and every grade separately as if it were generated alone. */
export function feasibilityReport(school: School, gradeIds: string[] = [], find = findIssues): FeasibilityReport {
  return {
    ...feasibilityOf(find(inGrades(school, gradeIds))),
    scope: gradeIds.length === 0 ? [] : inGrades(school, gradeIds).grades,
    grades: school.grades.map(({ id, name }): GradeReadiness => {
      // Overload can appear only when grades are combined. A teacher with 9 lessons in each of
      // three grades and 21 available periods passes here three times, but fails above with 27.
      const alone = inGrades(school, [id]);
      const { ok, issues } = feasibilityOf(find(alone));
      const errorCount = issues.filter(({ level }) => level === 'ERROR').length;
      return {
        gradeId: id,
        gradeName: name,
        sectionCount: alone.sections.length,
        ok,
        errorCount,
        warningCount: issues.length - errorCount,
      };
    }),
  };
}

function settingsIssues({ settings }: School): FeasibilityIssue[] {
  if (settings.workingDays.length > 0 && settings.periodsPerDay > 0) return [];
  return [
    {
      level: 'ERROR',
      scope: 'SETTINGS',
      target: 'SETTINGS',
      refId: null,
      refName: null,
      gradeId: null,
      message: 'الإعدادات الزمنية لا تُنتج أي خانة — حدّد أيام الدوام وعدد الحصص أولاً',
      required: null,
      available: 0,
    },
  ];
}

/**
 * A teacher without courses has a load of 0, and a load equal to the available slots still fits:
 * 21 of 21 is fine, 22 of 21 is an error.
 */
function teacherIssues({ teachers, courses, settings }: School): FeasibilityIssue[] {
  const loads = loadByTeacher(courses);
  return teachers.flatMap((teacher): FeasibilityIssue[] => {
    const load = loads.get(teacher.teacherId) ?? 0;
    const available = availableSlotsOf(teacher, settings);
    if (load <= available) return [];
    return [
      {
        level: 'ERROR',
        scope: 'TEACHER',
        target: 'TEACHER_AVAILABILITY',
        refId: teacher.teacherId,
        refName: teacher.teacherName,
        gradeId: null,
        message: `الأستاذ ${teacher.teacherName}: مُسند إليه ${load} حصة، وتوفّره يسمح بـ${available}`,
        required: load,
        available,
      },
    ];
  });
}

/**
 * The issue names a grade only if exactly one is in scope. For several grades, or for none after
 * filtering by unknown ids, gradeId is null.
 */
function nothingToPlan({ courses, grades, settings }: School): FeasibilityIssue[] {
  if (totalWeeklyPeriods(courses) > 0) return [];
  return [
    {
      level: 'ERROR',
      scope: 'GRADE',
      target: 'CURRICULUM',
      refId: null,
      refName: null,
      gradeId: grades.length === 1 ? grades[0]!.id : null,
      message: 'لا حصص لتوزيعها — حدّد الحصص الأسبوعية في المنهاج أولاً',
      required: 0,
      available: settings.weeklySlots,
    },
  ];
}

function curriculumIssues({ grades, sections, curriculum, courses, settings }: School): FeasibilityIssue[] {
  const available = settings.weeklySlots;
  const tooMuch = (name: string, required: number) =>
    `${name}: المنهاج يطلب ${required} حصة من أصل ${available} خانة متاحة أسبوعياً`;

  return grades.flatMap((grade): FeasibilityIssue[] => {
    const required = totalWeeklyPeriods(curriculum.filter(({ gradeId }) => gradeId === grade.id));
    const ofGrade = sections
      .filter(({ gradeId }) => gradeId === grade.id)
      .map((section) => ({ section, entries: courses.filter((course) => course.section.id === section.id) }));
    // One entry with the source SECTION is enough to check the section by its own total, which
    // also includes the entries it doesn't override.
    const ownCurricula = ofGrade.filter(({ entries }) => entries.some(({ source }) => source === 'SECTION'));

    const issue = { target: 'CURRICULUM', gradeId: grade.id, available } as const;
    const ofWhole = { ...issue, scope: 'GRADE', refId: grade.id, refName: grade.name, required } as const;
    // When each section has its own curriculum, an excessive total for the grade affects no
    // section, so that error is dropped. The length check keeps the error for a grade without
    // sections, where 0 === 0 would otherwise hide it.
    const isForNobody = ofGrade.length > 0 && ownCurricula.length === ofGrade.length;
    const issues: FeasibilityIssue[] = [];
    if (required > available && !isForNobody) {
      issues.push({ ...ofWhole, level: 'ERROR', message: tooMuch(grade.name, required) });
    } else if (required < available) {
      // With 33 required periods and 35 slots, 2 stay free and a warning is added. An exact match
      // adds nothing.
      const free = available - required;
      const message = `${grade.name}: مطلوب ${required} حصة من أصل ${available} خانة (${free} خانات ستبقى فارغة)`;
      issues.push({ ...ofWhole, level: 'WARNING', message });
    }

    for (const { section, entries } of ownCurricula) {
      const ownRequired = totalWeeklyPeriods(entries);
      // Free slots of a single section aren't reported, only an excess.
      if (ownRequired <= available) continue;
      const message = tooMuch(`${grade.name} · ${section.name}`, ownRequired);
      issues.push({
        ...issue,
        level: 'ERROR',
        scope: 'SECTION',
        refId: section.id,
        refName: section.name,
        message,
        required: ownRequired,
      });
    }
    return issues;
  });
}
