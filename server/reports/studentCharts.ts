/*
 * Turns one student's marks into a series of dated percentages, as data or as a PDF. Both routes
 * go through the same check for enrolment and access before any marks are read, and both use the
 * same series.
 */
import { toHundredths } from '../../core/rounding';
import { percentOf } from '../../features/assessments/rules';
import type { PerformanceTrendData } from '../../features/reports/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { type Caller, office } from '../caller';
import type { Institute } from '../institute';
import { notFound } from '../refusal';
import type { StudentRecord } from '../students/records';
import { marksOfStudent } from './figures';

const readers = [...office, 'TEACHER', 'STUDENT', 'GUARDIAN'] as const;

/** One student's marks over time. */
export function studentChartRoutes(api: Api): void {
  api.get('/charts/student/:id/performance-trend', { for: [...readers] }, (caller, { id }) =>
    performanceTrend(caller.institute, enrolledStudent(caller, id)),
  );

  api.get('/charts/student/:id/performance.pdf', { for: [...readers] }, async (caller, { id, reply }) => {
    const { institute } = caller;
    const student = enrolledStudent(caller, id);
    const { studentPerformancePdf } = await import('../documents/studentPerformance');
    reply.type('application/pdf');
    return studentPerformancePdf(institute, performanceTrend(institute, student), student.fullName);
  });
}

function enrolledStudent(caller: Caller, id: string) {
  // A student who exists but sits in no section is answered with notFound, as the tests show for
  // student-9.
  if (!caller.institute.students.get(id).sectionId) throw notFound('الطالب غير ملتحق بأي شعبة');
  return requireStudent(caller, id);
}

/**
 * Each mark is a point of its own, so two marks on one day give two points, and the sort keeps
 * their order. It sorts in place, which relies on marksOfStudent returning a new array.
 */
const performanceTrend = (institute: Institute, student: StudentRecord): PerformanceTrendData => ({
  points: marksOfStudent(institute, student)
    .sort((a, b) => a.date.localeCompare(b.date))
    .map((mark) => ({ date: mark.date, subjectId: mark.subjectId, percent: toHundredths(percentOf(mark)) })),
});
