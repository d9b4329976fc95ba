/*
 * Pins the marking rules with tables of inputs and expected results: averages, rating levels, and
 * the reading of typed scores.
 */
import { ratingDisplay, ratingForScore, readScore, weightedAverage } from './rules';

const mark = (score: number | string, maxScore: number | string, id: string, weight: number | string | null) => ({
  score,
  assessment: { maxScore, assessmentType: { id, weight } },
});

// In the first case the quizzes average (80 + 60) / 2 = 70 and the exam is 90, so (70 × 0.2 + 90 ×
// 0.5) / 0.7 = 84.29.
it.each([
  [
    'two quizzes and an exam',
    [mark(8, 10, 'quiz', 0.2), mark('6', '10.00', 'quiz', '0.2'), mark(45, 50, 'exam', 0.5)],
    84.29,
  ],
  ['a type that weighs nothing', [mark(1, 10, 'oral', null), mark(7, 10, 'exam', 0.5)], 70],
  ['nothing that weighs', [mark(9, 10, 'oral', null)], null],
  ['no marks', [], null],
])('weighs %s', (_, marks, average) => {
  expect(weightedAverage(marks)).toBe(average);
});

// A score of 89.9 isn't rounded up to the level that starts at 90, and -3 reaches no minimum, so
// it falls to the lowest level.
it.each([
  [90, 'ممتاز'],
  [89.9, 'جيد'],
  ['67', 'جيد'],
  [54.9, 'ضعيف'],
  [-3, 'ضعيف'],
  [null, undefined],
])('rates %s as %s', (score, label) => {
  expect(ratingForScore(score)?.label).toBe(label);
});

it('shows a level for the marks of a rating alone', () => {
  const of = (inputMode: string) => ({ score: 75, assessment: { assessmentType: { inputMode } } });
  expect(ratingDisplay(of('RATING'))).toEqual({ label: 'جيد', color: '#0f766e' });
  expect(ratingDisplay(of('SCORE'))).toBeNull();
  expect(ratingDisplay(of('RATING'), [])).toBeNull();
});

it.each([
  [' 12.5 ', 12.5],
  ['7.', 7],
  ['-1', -1],
  ['', NaN],
  ['1e1', NaN],
  ['0x10', NaN],
  ['1.2.3', NaN],
  ['٥', NaN],
  ['12,5', NaN],
])('reads the score "%s" as %d', (text, score) => {
  expect(readScore(text)).toBe(score);
});
