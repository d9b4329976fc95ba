import { toHundredths } from '../../core/toHundredths';
import type { RatingLevel } from './records';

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
    type.sum += percentOf(mark);
    type.count += 1;
    types.set(id, type);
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

type Progress = { gradedCount: number; rosterCount: number };

/** Whether every student has a mark; a section without students is never done. */
export const isComplete = ({ gradedCount, rosterCount }: Progress) => rosterCount > 0 && gradedCount >= rosterCount;

export const progressOf = ({ gradedCount, rosterCount }: Progress) =>
  rosterCount > 0 ? Math.min(100, (gradedCount / rosterCount) * 100) : 0;

/** The maximum of every assessment that is marked by rating. */
export const RATING_MAX = 100;

export const DEFAULT_RATING_SCALE: readonly RatingLevel[] = [
  { key: 'excellent', label: 'ممتاز', score: 100, min: 90, color: '#15803d' },
  { key: 'good', label: 'جيد', score: 75, min: 67, color: '#0f766e' },
  { key: 'average', label: 'وسط', score: 60, min: 55, color: '#d97706' },
  { key: 'weak', label: 'ضعيف', score: 40, min: 0, color: '#dc2626' },
];

/** The first level that the score reaches; below all of them it is the last one. */
export function ratingForScore(
  score: number | string | null | undefined,
  scale: readonly RatingLevel[] = DEFAULT_RATING_SCALE,
): RatingLevel | undefined {
  if (score === null || score === undefined) return undefined;
  return scale.find(({ min }) => min <= Number(score)) ?? scale.at(-1);
}

type RatedMark = { score: number | string; assessment: { assessmentType: { inputMode: string } } };

/** The word and colour for a mark that is a rating; null for one that is a number. */
export function ratingDisplay({ score, assessment }: RatedMark, scale?: readonly RatingLevel[]) {
  const level = assessment.assessmentType.inputMode === 'RATING' ? ratingForScore(score, scale) : undefined;
  return level ? { label: level.label, color: level.color } : null;
}

/** A typed mark or maximum: digits with at most one point, so that no "1e1" becomes a 10. Else not a number. */
export function readScore(text: string): number {
  const typed = text.trim();
  return /^-?(\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : NaN;
}
