/*
 * Selects marks and attendance by student, section or assessment, and reduces them to counts,
 * rates and averages. Each mark is joined with its assessment and type into a flat Mark, while
 * attendance comes by day or by lesson; a Period can narrow both. Selecting and reducing are
 * separate steps, so a caller can filter lists by subject or merge those of several sections
 * before computing a figure.
 */
import type { YmdDate } from '../../core/dates';
import type { AttendanceStatus } from '../../features/attendance/records';
import { attendanceRate, countStatuses } from '../../features/attendance/rules';
import { type WeighedMark, weightedAverage } from '../../features/assessments/rules';
import type { YearMonth } from '../../core/money';
import type { StatusCounts } from '../../features/reports/records';
import type { AssessmentRecord, MarkRecord } from '../assessments/records';
import { marksInYear } from '../assessments/assessments';
import { countedDays } from '../attendance/countedDays';
import { lessonsOf } from '../attendance/lessons';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { pupilsOf } from './sectionLists';

/** Figures are computed from the records at each request. */

/** Both dates are included. Without one of them the period is open at that end. */
export type Period = { fromDate?: YmdDate | null; toDate?: YmdDate | null };

/**
 * Dates in the form 2025-03-09 compare as text in the order of time. An empty period accepts every
 * date.
 */
export const isWithin = (date: YmdDate, { fromDate, toDate }: Period) =>
  (!fromDate || date >= fromDate) && (!toDate || date <= toDate);

export type Mark = WeighedMark & { studentId: string; subjectId: string; date: YmdDate };

const markOf = (
  { assessmentTypes }: Institute,
  assessment: AssessmentRecord,
  { studentId, score }: MarkRecord,
): Mark => {
  // The date is the assessment's, so periods and months go by when it was held and not by when the
  // score was entered.
  const { subjectId, date, maxScore, assessmentTypeId } = assessment;
  // The weight is read from the type at each request, so changing it also changes the averages of
  // earlier marks.
  const { id, weight } = assessmentTypes.get(assessmentTypeId);
  return { studentId, subjectId, date, score, assessment: { maxScore, assessmentType: { id, weight } } };
};

export const marksOfStudent = (institute: Institute, student: StudentRecord, period: Period = {}): Mark[] =>
  marksInYear(institute, student)
    .filter(({ assessment }) => isWithin(assessment.date, period))
    .map(({ mark, assessment }) => markOf(institute, assessment, mark));

export const marksOfAssessment = (institute: Institute, assessment: AssessmentRecord): Mark[] =>
  institute.marks.where('assessmentId', assessment.id).map((mark) => markOf(institute, assessment, mark));

/** The marks of the section's current students, including those from other sections. */
export const marksOfSection = (institute: Institute, sectionId: string, period: Period = {}): Mark[] =>
  pupilsOf(institute, sectionId).flatMap((student) => marksOfStudent(institute, student, period));

/**
 * Counting needs no more than a status, so records by day and by lesson both fit.
 */
type Attended = { status: AttendanceStatus };

export const attendanceOfStudent = (institute: Institute, student: StudentRecord, period: Period = {}) =>
  countedDays(institute, [student]).filter(({ date }) => isWithin(date, period));

/** The attendance of the section's current students, like the marks. */
export const attendanceOfSection = (institute: Institute, sectionId: string, period: Period = {}) =>
  countedDays(institute, pupilsOf(institute, sectionId)).filter(({ date }) => isWithin(date, period));

/** The same by lesson. */
export const lessonsOfSection = (institute: Institute, sectionId: string, period: Period) =>
  lessonsOf(institute, pupilsOf(institute, sectionId), (date) => isWithin(date, period));

export function countsOf(records: readonly Attended[]): StatusCounts {
  const { PRESENT, LATE, ABSENT, EXCUSED } = countStatuses(records);
  return { present: PRESENT, late: LATE, absent: ABSENT, excused: EXCUSED };
}

export const rateOf = (records: readonly Attended[]) => attendanceRate(countStatuses(records));

/** The attendance counts of one day. */
export function attendanceDay(date: YmdDate, records: readonly (Attended & { date: YmdDate })[]) {
  // The list may span several days, as the week's chart passes the same one for each day. Excused
  // records are not reported here.
  const { present, late, absent } = countsOf(records.filter((record) => record.date === date));
  return { date, present, late, absent };
}

const monthOf = ({ date }: Mark) => date.slice(0, 7);

/** The months in which there are marks, the earliest first. */
export const monthsOf = (marks: readonly Mark[]) => [...new Set(marks.map(monthOf))].sort();

/**
 * Returns one entry for each given month, in the same order, even if no mark falls in it. Lists
 * made with the same months can therefore be compared by position.
 */
export const averagesByMonth = (marks: readonly Mark[], periods: readonly YearMonth[]) =>
  periods.map((period) => ({
    period,
    avgPercent: weightedAverage(marks.filter((mark) => monthOf(mark) === period)),
  }));
