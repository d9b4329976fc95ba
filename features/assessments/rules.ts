import { toHundredths } from '../../core/rounding';
import type { RatingLevel } from './records';

/** The fields of a mark that an average needs. The server may send numbers as strings. */
export type WeighedMark = {
  score: number | string;
  assessment: { maxScore: number | string; assessmentType: { id: string; weight: number | string | null } };
};

export const percentOf = ({ score, assessment }: WeighedMark) => (Number(score) / Number(assessment.maxScore)) * 100;

/**
 * In percent, to two decimals. Each type of assessment counts by its weight, however many marks it has. Types without
 * marks are left out. Null if the weights add up to 0.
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

/** The highest level that the score reaches, or else the lowest level. */
export function ratingForScore(
  score: number | string | null | undefined,
  scale: readonly RatingLevel[] = DEFAULT_RATING_SCALE,
): RatingLevel | undefined {
  if (score == null) return undefined;
  return scale.find(({ min }) => min <= Number(score)) ?? scale.at(-1);
}

type RatedMark = { score: number | string; assessment: { assessmentType: { inputMode: string } } };

/** The label and the colour of a rating; null for a mark that is a number. */
export function ratingDisplay({ score, assessment }: RatedMark, scale?: readonly RatingLevel[]) {
  const level = assessment.assessmentType.inputMode === 'RATING' ? ratingForScore(score, scale) : undefined;
  return level ? { label: level.label, color: level.color } : null;
}

/** Parses a typed mark or maximum, and returns `NaN` for anything else. `Number` alone would read "1e1" as 10. */
export function readScore(text: string): number {
  const typed = text.trim();
  return /^-?(\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : NaN;
}
