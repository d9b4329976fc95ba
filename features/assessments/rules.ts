import { toHundredths } from '../../core/toHundredths';

/** A mark as far as an average needs it; numbers may come as texts. */
export type WeighedMark = {
  score: number | string;
  assessment: { maxScore: number | string; assessmentType: { id: string; weight: number | string | null } };
};

export const percentOf = ({ score, assessment }: WeighedMark) => (Number(score) / Number(assessment.maxScore)) * 100;

/**
 * In percent, to two decimals. Each type of assessment counts by its weight, however many marks it has, and only the types
 * that have marks count; null when none of them weighs anything.
 */
export function weightedAverage(marks: readonly WeighedMark[]): number | null {
  const types = new Map<string, { weight: number; sum: number; count: number }>();
  for (const mark of marks) {
    const { id, weight } = mark.assessment.assessmentType;
    const type = types.get(id) ?? { weight: Number(weight), sum: 0, count: 0 };
    types.set(id, { ...type, sum: type.sum + percentOf(mark), count: type.count + 1 });
  }
  const all = [...types.values()];
  const weights = all.reduce((total, { weight }) => total + weight, 0);
  if (!(weights > 0)) return null;
  const weighed = all.reduce((total, { weight, sum, count }) => total + (sum / count) * weight, 0);
  return toHundredths(weighed / weights);
}

/** Every mark counts the same. In percent, to two decimals; null without marks. */
export function plainAverage(marks: readonly WeighedMark[]): number | null {
  const sum = marks.reduce((total, mark) => total + percentOf(mark), 0);
  return marks.length === 0 ? null : toHundredths(sum / marks.length);
}
