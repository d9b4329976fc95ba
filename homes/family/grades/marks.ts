import { dateOf } from '../../../core/dates';
import { LEVANT_MONTHS } from '../../../core/months';
import { weightedAverage } from '../../../features/assessments/rules';
import type { StudentMark } from '../../../features/students/records';

/** A line of the chart. Months without an average are null. */
export type TrendLine = { id: string; label: string; isAverage?: boolean; points: (number | null)[] };

export type SubjectGroup = {
  id: string;
  name: string;
  /** Null if none of the marks counts towards the average. */
  pct: number | null;
  grades: StudentMark[];
};

export const newestFirst = (marks: StudentMark[]) =>
  [...marks].sort((a, b) => b.assessment.date.localeCompare(a.assessment.date));

/** Months since the year 0, so that months of different years sort correctly. */
function monthNumberOf({ assessment }: StudentMark) {
  const date = dateOf(assessment.date);
  return date.getFullYear() * 12 + date.getMonth();
}

/** In the order in which the subjects first appear. */
function bySubject(marks: StudentMark[]) {
  const ids = new Set(marks.map(({ assessment }) => assessment.subject.id));
  return [...ids].map((id) => [id, marks.filter(({ assessment }) => assessment.subject.id === id)] as const);
}

/** The monthly averages, oldest first: one line for all subjects together, then one for each subject. */
export function subjectMonthlyTrend(marks: StudentMark[]): { labels: string[]; series: TrendLine[] } {
  const dated = marks.filter((mark) => !Number.isNaN(monthNumberOf(mark)));
  const months = [...new Set(dated.map(monthNumberOf))].sort((a, b) => a - b);
  const pointsOf = (some: StudentMark[]) =>
    months.map((month) => weightedAverage(some.filter((mark) => monthNumberOf(mark) === month)));
  return {
    labels: months.map((month) => LEVANT_MONTHS[month % 12]!),
    series: [
      { id: 'average', label: 'المعدّل', isAverage: true, points: pointsOf(dated) },
      ...bySubject(dated).map(([id, own]) => ({
        id,
        label: own.at(-1)!.assessment.subject.name || '—',
        points: pointsOf(own),
      })),
    ],
  };
}

/** Sorts the best subject first and those without an average last. */
export const subjectGroups = (marks: StudentMark[]): SubjectGroup[] =>
  bySubject(marks)
    .map(([id, own]) => {
      const average = weightedAverage(own);
      const pct = average === null ? null : Math.round(average);
      return { id, name: own[0]!.assessment.subject.name, pct, grades: newestFirst(own) };
    })
    .sort((a, b) => (b.pct ?? -1) - (a.pct ?? -1));

export function levelLabel(percent: number) {
  if (percent >= 85) return 'ممتاز';
  if (percent >= 70) return 'جيد';
  return percent >= 50 ? 'وسط' : 'ضعيف';
}
