/*
 * Checks the pure functions behind the teacher's day with fixed times passed in as text, so the
 * results don't depend on the clock.
 */
import {
  changeText,
  elapsedShare,
  inMinutesText,
  nextClass,
  pendingAssessments,
  remainingLessons,
  stateOfLesson,
  trendLines,
} from './day';

test.each([
  [0, 'الآن'],
  [1, 'بعد دقيقة'],
  [2, 'بعد دقيقتين'],
  [7, 'بعد 7 دقائق'],
  [45, 'بعد 45 دقيقة'],
  [60, 'بعد ساعة'],
  [62, 'بعد ساعة ودقيقتين'],
  [125, 'بعد ساعتين و5 دقائق'],
  [660, 'بعد 11 ساعة'],
])('in %s minutes reads "%s"', (minutes, text) => {
  expect(inMinutesText(minutes)).toBe(text);
});

/**
 * Times are compared as text, which works because they have two-digit hours.
 */
const lesson = (startTime: string, endTime: string, isNow = false) => ({ startTime, endTime, isNow });
/**
 * Deliberately out of order, and only the 08:00 class is marked as running.
 */
const day = [lesson('10:00', '10:45'), lesson('08:00', '08:45', true), lesson('09:00', '09:45')];

test("the next class is the earliest one that hasn't begun", () => {
  expect(nextClass(day, '08:40')).toBe(day[2]);
  // A class that starts exactly now counts as begun, so 09:00 is skipped.
  expect(nextClass(day, '09:00')).toBe(day[0]);
  expect(nextClass(day, '10:00')).toBeUndefined();
});

test('a class that the server reports as running stays running after its end', () => {
  expect(day.map((one) => stateOfLesson(one, '09:45'))).toEqual(['next', 'now', 'done']);
  // 105 of 45 minutes have passed, which is capped at 100.
  expect(elapsedShare(day[1]!, '09:45')).toBe(100);
  // Only end times count here, so the class marked as running is left out: it ended at 08:45.
  expect(remainingLessons(day, '09:44')).toBe(2);
});

// Sizes below 0.05 read as no change.
test.each([
  [null, undefined],
  [0.04, 'بلا تغيّر عن السابق'],
  [2.25, '▲ أعلى بـ 2.3'],
  [-1.5, '▼ أقل بـ 1.5'],
  [3, '▲ أعلى بـ 3.0'],
])('a change of %s points reads "%s"', (points, text) => {
  expect(changeText(points)).toBe(text);
});

test('pending assessments are sorted newest first, then by the share of entered marks', () => {
  const one = (id: string, date: string, gradedCount: number, rosterCount = 20) => ({
    ...{ id, date, gradedCount, rosterCount },
  });
  const { top, total } = pendingAssessments(
    [
      one('old', '2026-10-01', 19),
      one('untouched', '2026-10-08', 0),
      one('half', '2026-10-08', 10),
      one('full', '2026-10-09', 20),
      one('nobody', '2026-10-09', 0, 0),
    ],
    2,
  );
  // "old" has the largest share but the earlier date, so it comes third and is cut, yet still
  // counts in the total. "full" and "nobody" aren't pending.
  expect([top.map(({ id }) => id), total]).toEqual([['half', 'untouched'], 3]);
});

test('a section has a gap in months without marks', () => {
  const section = (sectionId: string, ...points: [string, number][]) => ({
    ...{ sectionId, sectionName: sectionId, gradeName: null },
    points: points.map(([period, avgPercent]) => ({ period, avgPercent })),
  });
  // "none" gets no line, and an average of 0 stays 0 instead of becoming a gap.
  const { months, lines } = trendLines({
    sections: [section('a', ['2026-11', 70], ['2026-09', 60]), section('none'), section('b', ['2026-10', 0])],
  });
  expect(months).toEqual(['2026-09', '2026-10', '2026-11']);
  expect(lines.map(({ values }) => values)).toEqual([
    [60, null, 70],
    [null, 0, null],
  ]);
});
