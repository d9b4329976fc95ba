/*
 * Computes the figures a teacher sees at home: attendance, today's lessons, students at risk and
 * trends. Three of the routes start from the sections the caller teaches and gather pupils, marks
 * or attendance from there; the daily trend takes a section from the query instead. Rates and
 * averages may be null when there is nothing to measure, and null is passed on and not turned into
 * 0.
 */
import { z } from 'zod';
import { isPast } from '../../features/calendar/rules';
import { eventsFor } from '../calendar/received';
import { hhmmOf, stepDays } from '../../core/dates';
import { toHundredths } from '../../core/rounding';
import { weightedAverage } from '../../features/assessments/rules';
import type {
  AtRiskStudent,
  SectionAttendanceTrend,
  SectionGradeTrends,
  TeacherOverview,
} from '../../features/reports/records';
import { LOW_ATTENDANCE, LOW_AVERAGE } from '../../features/reports/rules';
import type { Api } from '../api';
import { type Caller, office } from '../caller';
import type { Institute } from '../institute';
import { dateText } from '../parse';
import { distinctNameOf } from '../students/families';
import { namesOf, pupilsOf } from './sectionLists';
import {
  attendanceDay,
  attendanceOfSection,
  attendanceOfStudent,
  averagesByMonth,
  isWithin,
  marksOfSection,
  marksOfStudent,
  monthsOf,
  type Period,
  rateOf,
} from './figures';
import { isUnderWay, lessonsToday } from './lessons';
import { ownSections, reportedSection } from './sections';

/**
 * Query values arrive as text and are converted to numbers. Without them the shared limits apply.
 */
const limits = z.object({
  avgBelow: z.coerce.number().default(LOW_AVERAGE),
  attendanceBelow: z.coerce.number().default(LOW_ATTENDANCE),
});
const months = z.object({ from: dateText().optional(), to: dateText().optional() });
/**
 * A number outside 1 to 60 is refused. The lower bound also matters to latestDays, which slices
 * from the end.
 */
const days = z.object({ sectionId: z.string(), days: z.coerce.number().int().min(1).max(60).default(5) });

const readers = [...office, 'TEACHER' as const];

/** What a teacher's home shows of the sections taught this year. */
export function teacherFigureRoutes(api: Api): void {
  api.get('/teacher/overview', { for: readers }, overview);

  api.get('/teacher/at-risk-students', { for: readers, query: limits }, (caller, { query }) => ({
    students: atRiskStudents(caller, query),
  }));

  api.get('/teacher/section-grade-trends', { for: readers, query: months }, (caller, { query }) =>
    gradeTrends(caller, { fromDate: query.from, toDate: query.to }),
  );

  // This section comes from the request, so reportedSection must check it before any attendance is
  // read.
  api.get('/teacher/section-attendance-trend', { for: readers, query: days }, (caller, { query }) => ({
    points: latestDays(caller.institute, reportedSection(caller, query.sectionId).id, query.days),
  }));
}

function overview(caller: Caller): TeacherOverview {
  const { account, institute } = caller;
  const { clock } = institute;
  const sections = ownSections(caller);
  const today = clock.today();
  // Read once and without a period, since both windows below are cut from it.
  const attended = sections.flatMap(({ id }) => attendanceOfSection(institute, id));
  const rateBetween = (first: number, last: number) =>
    rateOf(
      attended.filter(({ date }) =>
        isWithin(date, { fromDate: stepDays(today, -first), toDate: stepDays(today, -last) }),
      ),
    );
  // The windows meet without sharing a day: on 12 October the first runs from 13 September to
  // today, the second from 14 August to 12 September. Their difference is in percentage points, so
  // 80 after 75 gives 5.
  const [rate, rateBefore] = [rateBetween(29, 0), rateBetween(59, 30)];
  // Chosen by the teacher of the lesson, as lessonsToday returns those of the whole school.
  const lessons = lessonsToday(institute).filter(({ teacherId }) => teacherId === account.id);

  return {
    kpis: {
      sectionAttendanceRatePercent: rate,
      attendanceRateDeltaPercent: rate === null || rateBefore === null ? null : toHundredths(rate - rateBefore),
      studentCount: sections.flatMap(({ id }) => pupilsOf(institute, id)).length,
      sectionCount: sections.length,
      todayClassCount: lessons.length,
    },
    today: {
      classes: lessons.map((lesson) => ({
        id: lesson.id,
        isNow: isUnderWay(institute, lesson),
        startTime: lesson.startTime,
        endTime: lesson.endTime,
        subjectName: institute.subjects.get(lesson.subjectId).name,
        ...namesOf(institute, institute.sections.get(lesson.sectionId)),
        studentCount: pupilsOf(institute, lesson.sectionId).length,
      })),
      serverTime: hhmmOf(clock.now()),
    },
    upcomingEvents: eventsFor(caller)
      .filter((event) => !isPast(event, today))
      .map(({ id, title, type, startDate }) => ({ id, title, type, startDate })),
  };
}

function atRiskStudents(caller: Caller, { avgBelow, attendanceBelow }: z.output<typeof limits>): AtRiskStudent[] {
  const { institute } = caller;
  return ownSections(caller).flatMap((section) =>
    pupilsOf(institute, section.id).flatMap((student) => {
      const { id } = student;
      // Neither call is given a period, so the flags do not depend on the windows used in the
      // overview.
      const average = weightedAverage(marksOfStudent(institute, student));
      const rate = rateOf(attendanceOfStudent(institute, student));
      const flags: AtRiskStudent['flags'] = [];
      // Null means that nothing was measured and raises no flag. The comparison is strict, so a
      // student exactly at the limit is not flagged. An average of 55.94 and a rate of 33.33 raise
      // both flags under the default limits.
      if (average !== null && average < avgBelow) flags.push('LOW_AVG');
      if (rate !== null && rate < attendanceBelow) flags.push('LOW_ATTENDANCE');
      // With no flag the student disappears from the result, as flatMap drops the empty list.
      if (flags.length === 0) return [];
      const { gradeName, sectionName } = namesOf(institute, section);
      return {
        studentId: id,
        fullName: distinctNameOf(institute, student),
        gradeName,
        sectionName,
        flags,
        weightedAveragePercent: average,
        attendanceRatePercent: rate,
      };
    }),
  );
}

/** Every section has a point for each month in which one of them has marks. */
function gradeTrends(caller: Caller, period: Period): SectionGradeTrends {
  const sections = ownSections(caller).map((section) => ({
    section,
    marks: marksOfSection(caller.institute, section.id, period),
  }));
  // The months are gathered from all sections before any is averaged, which is why the marks are
  // collected in a separate pass. Otherwise the lines of the sections would not share one axis.
  const periods = monthsOf(sections.flatMap(({ marks }) => marks));
  return {
    sections: sections.map(({ section, marks }) => ({
      ...namesOf(caller.institute, section),
      points: averagesByMonth(marks, periods),
    })),
  };
}

function latestDays(institute: Institute, sectionId: string, count: number): SectionAttendanceTrend['points'] {
  const records = attendanceOfSection(institute, sectionId);
  // ISO dates sort correctly as text, so the last ones are the newest and the result runs from old
  // to new. Records on 8, 11 and 12 October with a count of 2 give the 11th and 12th. A count of 0
  // would return every date, as slice(-0) starts at the beginning.
  const dates = [...new Set(records.map(({ date }) => date))].sort().slice(-count);
  return dates.map((date) => attendanceDay(date, records));
}
