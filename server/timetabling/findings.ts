/*
 * Checks a school before a timetable is generated and describes each problem as an issue that
 * names its level, its target and the section, grade or teacher concerned. The institute and the
 * pinned lessons are bound first, which leaves a function of the school alone. The checks don't
 * depend on each other and none stops the rest, so one run reports everything found. Pinned
 * lessons are matched by the same lessonsOf as in the generation, so the warnings speak of the
 * teachers who would really get them.
 */
import { formatTimeRange } from '../../core/dates';
import { dayName } from '../../core/weekdays';
import { findIssues } from '../../features/timetabling/feasibility';
import type { FeasibilityIssue, PlanEntry } from '../../features/timetabling/records';
import { fullSectionName, type School } from '../../features/timetabling/school';
import { isAvailableAt, workingDaysSorted } from '../../features/timetabling/time';
import { policyFor } from '../attendance/judgement';
import type { PolicyRecord } from '../attendance/records';
import type { Institute } from '../institute';
import { lessonsOf } from './generation';

/** Checks the input of a generation: errors prevent a timetable, warnings don't. */
export const findingsOf =
  ({ policies }: Institute, pinned: PlanEntry[]) =>
  (school: School): FeasibilityIssue[] => [
    ...findIssues(school),
    ...missingTeachers(school),
    ...tooOftenForTheWeek(school),
    ...outsideAttendanceHours(school, policies.all()),
    ...pinnedOutsideHours(school, pinned),
  ];

/** One issue for each section, because a school without any assignments would get hundreds. */
const missingTeachers = ({ sections, courses }: School) =>
  sections.flatMap((section): FeasibilityIssue[] => {
    // Courses that need no teacher or have no weekly lessons are left out, since nothing has to be
    // taught.
    const without = courses.filter(
      (course) =>
        course.section.id === section.id &&
        course.requiresTeacher &&
        course.weeklyPeriods > 0 &&
        course.teacherIds.length === 0,
    );
    if (without.length === 0) return [];
    const names = without.map(({ subjectName }) => subjectName).join('، ');
    return [
      {
        level: 'ERROR',
        scope: 'SECTION',
        target: 'TEACHING_ASSIGNMENTS',
        refId: section.id,
        refName: section.name,
        gradeId: section.gradeId,
        message: `${fullSectionName(section)}: لا أستاذ مُسند لتدريس ${names}`,
        required: null,
        available: null,
      },
    ];
  });

/**
 * More weekly lessons than the subject's daily limit allows. Reported once for all sections with their grade's
 * curriculum.
 */
function tooOftenForTheWeek({ settings, courses }: School): FeasibilityIssue[] {
  // Keyed by section or grade and by subject, so sections that share a curriculum overwrite the
  // same issue instead of adding one each.
  const issues = new Map<string, FeasibilityIssue>();
  for (const { section, subjectId, subjectName, weeklyPeriods, maxPerDay, source } of courses) {
    // With 2 lessons a day and 5 working days, 10 fit: a subject with 10 passes, one with 12 is
    // reported as 12 required and 10 available.
    const available = maxPerDay * settings.workingDays.length;
    if (weeklyPeriods <= available) continue;
    // A section with a curriculum of its own is named itself; otherwise the grade is, because the
    // numbers have to be corrected there.
    const isOwn = source === 'SECTION';
    const refId = isOwn ? section.id : section.gradeId;
    const name = isOwn ? fullSectionName(section) : section.gradeName;
    issues.set(`${refId}|${subjectId}`, {
      level: 'ERROR',
      scope: isOwn ? 'SECTION' : 'GRADE',
      target: 'CURRICULUM',
      refId,
      refName: isOwn ? section.name : section.gradeName,
      gradeId: section.gradeId,
      message: `${name}: ${subjectName} ${weeklyPeriods} حصة أسبوعياً، وحدّها اليومي يسمح بـ${available}`,
      required: weeklyPeriods,
      available,
    });
  }
  return [...issues.values()];
}

/** A pinned lesson stays in its place even when its teacher, or the substitute, can't come then. */
const pinnedOutsideHours = (school: School, allPinned: PlanEntry[]) =>
  lessonsOf(school, allPinned).flatMap(({ course, teacherId, pinned }): FeasibilityIssue[] => {
    // This is the teacher whom the course has now, who may differ from the one in the pinned
    // entry. A lesson without a teacher finds nobody and is skipped, as is one without a pinned
    // place.
    const teacher = school.teachers.find((candidate) => candidate.teacherId === teacherId);
    if (!teacher || !pinned) return [];
    const { dayOfWeek, periodIndex } = pinned;
    // Only the teacher's own windows count here, not lessons elsewhere.
    if (isAvailableAt(teacher.windows, school.settings, dayOfWeek, periodIndex)) return [];
    const lesson = `${course.subjectName} · ${fullSectionName(course.section)}`;
    return [
      {
        level: 'WARNING',
        scope: 'TEACHER',
        target: 'TEACHER_AVAILABILITY',
        refId: teacher.teacherId,
        refName: teacher.teacherName,
        gradeId: course.section.gradeId,
        message: `الأستاذ ${teacher.teacherName} غير متوفّر يوم ${dayName(dayOfWeek)} وقت حصته المثبّتة: ${lesson}`,
        required: null,
        available: null,
      },
    ];
  });

/** Students who come only for such a lesson would count as absent at the gate. */
function outsideAttendanceHours({ settings, grades, sections }: School, policies: PolicyRecord[]): FeasibilityIssue[] {
  // The first and last period stand for the whole day, so the periods must be in order of time.
  // Without periods there is nothing to compare.
  const [first] = settings.periods;
  const last = settings.periods.at(-1);
  if (!first || !last) return [];
  const times = formatTimeRange(first.startTime, last.endTime);
  return grades.flatMap((grade): FeasibilityIssue[] => {
    const days = workingDaysSorted(settings).filter((day) => {
      const policy = policyFor(policies, { gradeId: grade.id, id: '' }, day);
      // The policy has to cover the full span of periods, whether or not the grade has lessons in
      // all of them. Equal times are enough: 08:00 to 13:00 covers periods from 08:00 to 13:00,
      // but not a last one that ends at 13:15.
      const isWithin = policy?.isSchoolDay && policy.startTime <= first.startTime && last.endTime <= policy.endTime;
      // A day without a policy isn't reported; a day that the policy excludes from school is.
      return policy && !isWithin;
    });
    // A grade without sections has no lessons that could fall outside the hours.
    if (days.length === 0 || sections.every(({ gradeId }) => gradeId !== grade.id)) return [];
    return [
      {
        level: 'WARNING',
        scope: 'GRADE',
        target: 'ATTENDANCE_POLICY',
        refId: grade.id,
        refName: grade.name,
        gradeId: grade.id,
        message: `${grade.name}: أوقات الحصص (${times}) خارج ساعات سياسة الدوام: ${days.map(dayName).join('، ')}`,
        required: null,
        available: null,
      },
    ];
  });
}
