/*
 * Checks the calculations behind the dashboard, mainly where null, 0 and rounding could be mixed
 * up.
 */
import {
  dayShares,
  monthlyChange,
  monthlySchoolAverage,
  rankedSections,
  schoolAverage,
  type SectionRow,
} from './dashboard';

const headline = {
  enrolledStudents: 3,
  todayAttendanceRatePercent: null,
  todayDailyAttendanceRatePercent: null,
  schoolWeightedAveragePercent: 71,
};
const summaryWith = (gradesPercent: number | null) => ({
  ...{ attendancePercent: null, achievementPercent: null, gradesPercent },
  ...{ sectionCount: 1, subjectCount: 1, teacherCount: 1, alertCount: 0 },
});

// A 0 in the period is a real average and stays 0, whereas null falls back to the overall 71. For
// "all" the period's 64 is ignored.
test.each([
  ['all', 64, 71],
  ['month', 64, 64],
  ['month', 0, 0],
  ['month', null, 71],
] as const)('the average of "%s" with %s in the period is %s', (period, inPeriod, shown) => {
  expect(schoolAverage(period, headline, summaryWith(inPeriod))).toBe(shown);
});

test('a month without any value is left out of the trend', () => {
  // The first month averages 80 and 60 to 70, the second has just 60, and the third has no number.
  const series = [{ points: [80, 60, null] }, { points: [60, null, null] }, { points: [] }];
  expect(monthlySchoolAverage({ periods: ['2026-10', '2026-11', '2026-12'], series })).toEqual([70, 60]);
});

test.each([
  [[80], null],
  [[80, 80.04], null],
  [[0.05, 0], { up: false, text: '0' }],
  [[0, 0.05], { up: true, text: '0.1' }],
  [[10, 70, 67.5], { up: false, text: '2.5' }],
])('the change over %j is %j', (averages, change) => {
  expect(monthlyChange(averages)).toEqual(change);
});

test('sections are ranked with 0 before missing values, stable for ties and without empty sections', () => {
  const row = (sectionId: string, achievementPercent: number | null, studentCount = 20) =>
    ({ sectionId, achievementPercent, studentCount }) as SectionRow;
  // The section without students has the highest value, so it would come first if it weren't
  // filtered out.
  const rows = [row('a', 80), row('b', null), row('c', 0), row('d', 80), row('empty', 99, 0)];
  expect(rankedSections(rows, 'achievement').map(({ sectionId }) => sectionId)).toEqual(['a', 'd', 'c', 'b']);
});

test('a day without records has no attendance rate instead of 0', () => {
  expect(dayShares({ date: '2026-10-04', present: 0, late: 0, absent: 0 })).toBeNull();
  expect(dayShares({ date: '2026-10-04', present: 6, late: 2, absent: 2 })).toEqual({ attended: 80, late: 20 });
});
