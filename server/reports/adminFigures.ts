/*
 * Answers the office's requests for attendance and grade figures: the home overview, a comparison
 * of sections, and the subjects and assessments of one section. The handlers collect marks and
 * attendance records for the sections' current pupils and turn them into percentages only at the
 * end. Figures for the whole school are therefore computed from the pooled records, not from the
 * percentages of sections. All but the home overview take a period and an assessment type from the
 * query, and none of them changes a record.
 */
import { z } from 'zod';
import { quickRanges } from '../../core/dateRanges';
import { stepDays } from '../../core/dates';
import { plainAverage, weightedAverage } from '../../features/assessments/rules';
import type {
  Achievement,
  AdminOverview,
  AdminSectionAssessments,
  AdminSectionsOverview,
  AdminSectionSubjects,
  Percent,
} from '../../features/reports/records';
import { achievement, LOW_ATTENDANCE, LOW_AVERAGE } from '../../features/reports/rules';
import type { SectionRecord } from '../academic/records';
import { activeYearOf } from '../academic/years';
import type { Api } from '../api';
import { recordedDays } from '../attendance/countedDays';
import { lessonsOf } from '../attendance/lessons';
import { ownerOf, studentsOnSheet } from '../assessments/assessments';
import { office } from '../caller';
import type { Institute } from '../institute';
import { namesOf, pupilsOf, shortLabelOf } from './sectionLists';
import {
  attendanceDay,
  attendanceOfSection,
  averagesByMonth,
  countsOf,
  isWithin,
  lessonsOfSection,
  type Mark,
  marksOfAssessment,
  marksOfSection,
  monthsOf,
  type Period,
  rateOf,
} from './figures';
import { isUnderWay, lessonsToday } from './lessons';
import { currentSections } from './sections';

/**
 * Without parameters the figures cover the whole year and all assessment types. A period outside
 * the four listed fails validation.
 */
const figureQuery = z.object({
  period: z.enum(['today', 'week', 'month', 'all']).default('all'),
  assessmentTypeId: z.string().optional(),
});
type Wanted = z.output<typeof figureQuery>;

/** What the administration's home shows of the active year. */
export function adminFigureRoutes(api: Api): void {
  const figures = { for: office, query: figureQuery };
  api.get('/admin/overview', { for: office }, ({ institute }) => overview(institute));
  api.get('/admin/sections-overview', figures, ({ institute }, { query }) => sectionsOverview(institute, query));
  api.get('/admin/sections/:id/subjects', figures, ({ institute }, { id, query }) =>
    sectionSubjects(institute, institute.sections.get(id), query),
  );
  api.get('/admin/sections/:id/assessments', figures, ({ institute }, { id, query }) =>
    sectionAssessments(institute, institute.sections.get(id), query),
  );
}

/**
 * Statuses that make a student count as having been there today. EXCUSED isn't one of them.
 */
const attendedByDay = new Set(['PRESENT', 'LATE']);

function overview(institute: Institute): AdminOverview {
  const { accounts, clock, students, subjects } = institute;
  const today = clock.today();
  const sections = currentSections(institute);
  const marks = sections.flatMap(({ id }) => marksOfSection(institute, id));
  const pupils = sections.flatMap(({ id }) => pupilsOf(institute, id));
  // These records are by lesson, so one student can have several for today, and each of them
  // weighs in the rate.
  const records = lessonsOf(institute, pupils, (date) => date === today);
  const there = records.filter(({ status }) => attendedByDay.has(status));
  const week = sections.flatMap(({ id }) => attendanceOfSection(institute, id, periodOf(institute, 'week')));
  // The home calls these figures the gate's, so what teachers record in lessons isn't among them.
  const daily = recordedDays(institute, pupils).filter(({ date }) => date === today);
  // The chart's seven days are counted from the start of this range, so it has to be a Saturday.
  // The range ends today, so the days still to come appear in the chart without records.
  const saturday = periodOf(institute, 'week').fromDate!;
  // The months come from the marks of all subjects and are shared by all series, so points at the
  // same position belong to the same month.
  const periods = monthsOf(marks);

  // A student present in three lessons today adds 3 to the lesson counts but 1 to `students`. That
  // figure is null as long as today has no lesson records, which keeps it apart from 0, when there
  // are records but nobody attended. Subjects without any marks get no series.
  return {
    headline: {
      enrolledStudents: students
        .where('academicYearId', activeYearOf(institute)?.id ?? '')
        .filter(({ status }) => status === 'ACTIVE').length,
      todayAttendanceRatePercent: rateOf(records),
      todayDailyAttendanceRatePercent: rateOf(daily),
      schoolWeightedAveragePercent: weightedAverage(marks),
    },
    todayAttendance: {
      ...countsOf(records),
      students: records.length > 0 ? new Set(there.map(({ studentId }) => studentId)).size : null,
    },
    todayDailyAttendance: countsOf(daily),
    weeklyAttendance: [0, 1, 2, 3, 4, 5, 6].map((days) => attendanceDay(stepDays(saturday, days), week)),
    nowClasses: lessonsToday(institute)
      .filter((lesson) => isUnderWay(institute, lesson))
      .map(({ id, startTime, endTime, subjectId, sectionId, teacherId }) => ({
        id,
        startTime,
        endTime,
        subjectName: subjects.get(subjectId).name,
        sectionName: shortLabelOf(institute, institute.sections.get(sectionId)),
        teacherName: accounts.find(teacherId)?.fullName ?? null,
      })),
    performanceTrend: {
      periods,
      series: subjects
        .all()
        .map(({ id }) => marks.filter(({ subjectId }) => subjectId === id))
        .filter((ofSubject) => ofSubject.length > 0)
        .map((ofSubject) => ({ points: averagesByMonth(ofSubject, periods).map(({ avgPercent }) => avgPercent) })),
    },
  };
}

/** A period ends today. The whole year needs no dates, because the sections belong to the year. */
function periodOf({ clock }: Institute, period: Wanted['period']): Period {
  if (period === 'today') return { fromDate: clock.today(), toDate: clock.today() };
  // The `!` relies on quickRanges having an entry for each of the keys week, month and all.
  return quickRanges(clock.now()).find(({ key }) => key === period)!;
}

/** The marks of a single type are averaged without weights, because the weight of the type may be 0. */
function gradesPercent(marks: readonly Mark[], { assessmentTypeId }: Wanted): number | null {
  // Without a chosen type, the weights of the types apply.
  if (!assessmentTypeId) return weightedAverage(marks);
  return plainAverage(marks.filter(({ assessment }) => assessment.assessmentType.id === assessmentTypeId));
}

/**
 * Either percentage can be null, when there is nothing to average. Both are passed on as they are,
 * and achievement decides what to make of the gap.
 */
const together = (grades: number | null, attendance: number | null): Achievement => ({
  attendancePercent: attendance,
  gradesPercent: grades,
  achievementPercent: achievement(grades, attendance),
});

function sectionsOverview(institute: Institute, wanted: Wanted): AdminSectionsOverview {
  const { accounts, subjects } = institute;
  const period = periodOf(institute, wanted.period);
  // Marks and attendance stay next to their section because they are used twice: singly for the
  // rows, and pooled for the summary.
  const sections = currentSections(institute).map((section) => ({
    section,
    marks: marksOfSection(institute, section.id, period),
    attended: attendanceOfSection(institute, section.id, period),
  }));
  const rows = sections.map(({ section, marks, attended }) => ({
    ...namesOf(institute, section),
    teacherName: accounts.find(mainTeacherOf(institute, section))?.fullName ?? null,
    studentCount: pupilsOf(institute, section.id).length,
    ...together(gradesPercent(marks, wanted), rateOf(attended)),
  }));
  // A missing figure is not low, so a section without marks or attendance raises no alert. A value
  // equal to the limit isn't low either.
  const isLow = (value: Percent, limit: number) => value != null && value < limit;
  // Pooling gives a section with 300 attendance records more influence on the school's rate than
  // one with 100. A section with both low grades and low attendance counts as one alert.
  return {
    summary: {
      ...together(
        gradesPercent(
          sections.flatMap(({ marks }) => marks),
          wanted,
        ),
        rateOf(sections.flatMap(({ attended }) => attended)),
      ),
      sectionCount: rows.length,
      subjectCount: subjects.all().length,
      teacherCount: accounts.where('role', 'TEACHER').filter(({ isActive }) => isActive).length,
      alertCount: rows.filter(
        (row) => isLow(row.gradesPercent, LOW_AVERAGE) || isLow(row.attendancePercent, LOW_ATTENDANCE),
      ).length,
    },
    sections: rows,
  };
}

/** The teacher with the most lessons in the section, or the first of several. */
function mainTeacherOf({ lessons }: Institute, { id }: SectionRecord): string | null {
  const counts = new Map<string | null, number>();
  for (const { teacherId } of lessons.where('sectionId', id)) {
    // Lessons without a teacher are skipped, so a section that has only such lessons gets null.
    if (teacherId) counts.set(teacherId, (counts.get(teacherId) ?? 0) + 1);
  }
  // A Map keeps the order of insertion and sorting is stable, so the teacher met first wins a tie:
  // counts of 3, 5 and 5 give the second teacher.
  return [...counts].sort(([, a], [, b]) => b - a)[0]?.[0] ?? null;
}

function sectionSubjects(institute: Institute, section: SectionRecord, wanted: Wanted): AdminSectionSubjects {
  const { accounts, assignments, assessments, lessons, subjects } = institute;
  const period = periodOf(institute, wanted.period);
  const marks = marksOfSection(institute, section.id, period);
  // Attendance is taken by lesson here, because the rows need its subject. The sections overview
  // uses attendanceOfSection instead, so the two can show different rates for the same section.
  const attended = lessonsOfSection(institute, section.id, period);
  const teaching = assignments.where('sectionId', section.id);
  // A subject is listed if it is assigned, has a lesson or has an assessment in this section. One
  // that has no assignment still gets its row, with null as the teacher's name. Marks that pupils
  // bring from another section count in a listed subject but don't add a subject.
  const taught = new Set(
    [teaching, lessons.where('sectionId', section.id), assessments.where('sectionId', section.id)].flatMap((records) =>
      records.map(({ subjectId }) => subjectId),
    ),
  );
  return {
    studentCount: pupilsOf(institute, section.id).length,
    subjects: subjects
      .all()
      .filter(({ id }) => taught.has(id))
      .map(({ id, name }) => ({
        subjectId: id,
        subjectName: name,
        teacherName: accounts.find(teaching.find(({ subjectId }) => subjectId === id)?.teacherId)?.fullName ?? null,
        ...together(
          gradesPercent(
            marks.filter(({ subjectId }) => subjectId === id),
            wanted,
          ),
          rateOf(attended.filter(({ subjectId }) => subjectId === id)),
        ),
      })),
  };
}

function sectionAssessments(institute: Institute, section: SectionRecord, wanted: Wanted): AdminSectionAssessments {
  const { accounts, assessments, subjects } = institute;
  const period = periodOf(institute, wanted.period);
  // The outer rosterCount is the number of current pupils. The one in each assessment counts the
  // students on its sheet, so the two can differ.
  return {
    rosterCount: pupilsOf(institute, section.id).length,
    assessments: assessments
      .where('sectionId', section.id)
      .filter(({ date }) => isWithin(date, period))
      .filter(({ assessmentTypeId }) => !wanted.assessmentTypeId || assessmentTypeId === wanted.assessmentTypeId)
      .sort((a, b) => b.date.localeCompare(a.date))
      .map((assessment) => {
        const sheet = new Set(studentsOnSheet(institute, assessment).map(({ id }) => id));
        // Marks of students who aren't on the sheet are dropped, so that gradedCount and the
        // average refer to the same students as rosterCount. Of 22 marks with 2 from outside the
        // sheet, 20 count.
        const marks = marksOfAssessment(institute, assessment).filter(({ studentId }) => sheet.has(studentId));
        return {
          id: assessment.id,
          title: assessment.title,
          subjectName: subjects.get(assessment.subjectId).name,
          teacherName: accounts.find(ownerOf(institute, assessment))?.fullName ?? null,
          date: assessment.date,
          gradedCount: marks.length,
          rosterCount: sheet.size,
          maxScore: assessment.maxScore,
          avgPercent: plainAverage(marks),
        };
      }),
  };
}
