import { toHundredths } from '../../core/rounding';
import type { Percent } from './records';

/** Combines marks and attendance. In percent, to two decimals; null if one of them is missing. */
export const achievement = (marks: Percent, attendance: Percent): number | null =>
  marks == null || attendance == null ? null : toHundredths(marks * 0.7 + attendance * 0.3);

/** Students and sections below one of these limits need attention. */
export const LOW_AVERAGE = 70;
export const LOW_ATTENDANCE = 80;

type Averaged = { weightedAveragePercent: Percent };

/** The highest first; those without an average stay in their order, at the end. */
export const byAverage = <Student extends Averaged>(students: readonly Student[]): Student[] =>
  [...students].sort((a, b) => (b.weightedAveragePercent ?? -1) - (a.weightedAveragePercent ?? -1));

/** The average alone isn't enough: it is also missing if none of the marks has a weight. */
export const hasNoMarks = ({ weightedAveragePercent, gradesCount }: Averaged & { gradesCount?: number }) =>
  weightedAveragePercent == null && !gradesCount;

/** Students below this rate are counted as absent too often. */
const ENOUGH_ATTENDANCE = 75;

/** The mean rate of the students who have one, and how many are absent too often. */
export function attendanceSummary(students: readonly { ratePercent: Percent }[]) {
  const rates = students.flatMap(({ ratePercent }) => ratePercent ?? []);
  return {
    average: rates.length ? rates.reduce((sum, rate) => sum + rate, 0) / rates.length : null,
    below: rates.filter((rate) => rate < ENOUGH_ATTENDANCE).length,
  };
}
