/*
 * Checks the grade calculations on small lists of marks out of 20: the monthly trend, the order of
 * the subject groups and the limits of the level labels. The mark helper builds the records, so a
 * test states only what matters to it.
 */
import type { StudentMark } from '../../../features/students/records';
import { levelLabel, subjectGroups, subjectMonthlyTrend } from './marks';

let count = 0;
const mark = (subject: string, date: string, score: number, weight: number | null = 0.5): StudentMark => ({
  id: `mark-${count++}`,
  score: String(score),
  assessment: {
    title: 'اختبار',
    date,
    maxScore: 20,
    subject: { id: subject, name: subject },
    assessmentType: { id: `type-${weight}`, name: 'اختبار', weight, inputMode: 'SCORE' },
  },
});

test('the trend runs across years, oldest month first, with gaps where a subject has no mark', () => {
  // December has 16/20 = 80 and 10/20 = 50, which with equal weights average 65. The last date
  // can't be read, so its score of 0 lowers nothing.
  const marks = [
    mark('علوم', '2026-01-01T00:00:00.000Z', 20),
    mark('لغة', '2025-12-31', 10),
    mark('علوم', '2025-12-02', 16),
    mark('لغة', 'قريباً', 0),
  ];
  const { labels, series } = subjectMonthlyTrend(marks);
  expect(labels).toEqual(['كانون الثاني', 'كانون الأول'].reverse());
  expect(series.map(({ label, points }) => [label, points])).toEqual([
    ['المعدّل', [65, 100]],
    ['علوم', [80, 100]],
    ['لغة', [50, null]],
  ]);
});

test('a subject whose marks have no weight has no percentage and comes last', () => {
  // A score of 0 is still a percentage and comes before null.
  const marks = [mark('رسم', '2026-01-01', 20, null), mark('لغة', '2026-01-01', 0), mark('علوم', '2026-01-01', 17)];
  expect(subjectGroups(marks).map(({ name, pct }) => [name, pct])).toEqual([
    ['علوم', 85],
    ['لغة', 0],
    ['رسم', null],
  ]);
});

test.each([
  [85, 'ممتاز'],
  [84, 'جيد'],
  [70, 'جيد'],
  [50, 'وسط'],
  [49, 'ضعيف'],
])('%d percent is labelled %s', (percent, word) => {
  expect(levelLabel(percent)).toBe(word);
});
