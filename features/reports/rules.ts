import { toHundredths } from '../../core/toHundredths';

/** Marks and attendance as one figure, in percent to two decimals; null while either is missing. */
export const achievement = (marks: number | null, attendance: number | null): number | null =>
  marks === null || attendance === null ? null : toHundredths(marks * 0.7 + attendance * 0.3);

/** A student below either of these needs looking after, as does a section. */
export const LOW_AVERAGE = 70;
export const LOW_ATTENDANCE = 80;

type Averaged = { weightedAveragePercent: number | null };

/** The highest first; those without an average stay in their order, at the end. */
export const byAverage = <Student extends Averaged>(students: readonly Student[]): Student[] =>
  [...students].sort((a, b) => (b.weightedAveragePercent ?? -1) - (a.weightedAveragePercent ?? -1));

/** Somebody with marks has no average either while none of them weighs anything. */
export const hasNoMarks = ({ weightedAveragePercent, gradesCount }: Averaged & { gradesCount?: number }) =>
  weightedAveragePercent == null && !gradesCount;

/** A student below it is counted as staying away too often. */
const ENOUGH_ATTENDANCE = 75;

/** Of the students with a rate: their plain average, and how many come too rarely. */
export function attendanceSummary(students: readonly { ratePercent: number | null }[]) {
  const rates = students.flatMap(({ ratePercent }) => ratePercent ?? []);
  return {
    average: rates.length ? rates.reduce((sum, rate) => sum + rate, 0) / rates.length : null,
    below: rates.filter((rate) => rate < ENOUGH_ATTENDANCE).length,
  };
}
