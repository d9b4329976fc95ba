import { weightedAverage } from './rules';

const mark = (score: number | string, maxScore: number | string, id: string, weight: number | string | null) => ({
  score,
  assessment: { maxScore, assessmentType: { id, weight } },
});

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
