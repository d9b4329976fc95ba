/*
 * Tests the helpers of the weekly board on bare lesson objects, without rendering or a server. The
 * cases sit on the edges: the minute a lesson starts or ends, the counts at which Arabic changes
 * its wording, and days without lessons.
 */
import { dayName, type DayOfWeek } from '../../core/weekdays';
import { boardDays, classCountText, classState, daySummary, durationText } from './week';

const lesson = (dayOfWeek: DayOfWeek, startTime: string, endTime = '23:00') => ({ dayOfWeek, startTime, endTime });

test.each([
  ['07:59', 'next'],
  ['08:00', 'now'],
  ['08:44', 'now'],
  ['08:45', 'done'],
] as const)('at %s a lesson from 08:00 to 08:45 is "%s"', (now, state) => {
  expect(classState(lesson(0, '08:00', '08:45'), now)).toBe(state);
});

// Integer keys are listed in ascending order, alongside their values, so both arrays line up. 122
// minutes are 2 hours and 2 minutes, which needs both dual forms.
test.each([
  [classCountText, { 0: 'لا حصص', 1: 'حصة واحدة', 2: 'حصتان', 3: '3 حصص', 10: '10 حصص', 11: '11 حصة' }],
  [
    durationText,
    {
      0: '0 دقيقة',
      45: '45 دقيقة',
      60: 'ساعة',
      90: 'ساعة و30 دقيقة',
      122: 'ساعتان ودقيقتان',
      125: 'ساعتان و5 دقائق',
      180: '3 ساعات',
      660: '11 ساعة',
    },
  ],
])('Arabic counts in %p', (text, expected) => {
  expect(Object.keys(expected).map((count) => text(Number(count)))).toEqual(Object.values(expected));
});

test('a day adds up its lessons, and one that ends before it starts counts nothing', () => {
  expect(daySummary([lesson(0, '08:00', '08:45'), lesson(0, '09:00', '09:45')])).toBe('حصتان · ساعة و30 دقيقة');
  // The difference of -60 minutes counts as 0, but the lesson itself is still counted.
  expect(daySummary([lesson(0, '08:00', '07:00')])).toBe('حصة واحدة · 0 دقيقة');
  expect(daySummary([])).toBe('لا حصص');
});

test('the board starts on Saturday, and shows Friday only with a lesson', () => {
  const days = (...args: Parameters<typeof boardDays>) => boardDays(...args).map(({ day }) => dayName(day));
  // Saturday is 6 and Sunday 0, so sorting by number would put them the wrong way round.
  const lessons = [lesson(0, '08:00'), lesson(6, '08:00')];
  expect(days(lessons, false)).toEqual(['السبت', 'الأحد']);
  expect(days([], true)).toEqual(['السبت', 'الأحد', 'الاثنين', 'الثلاثاء', 'الأربعاء', 'الخميس']);
  expect(days([lesson(5, '08:00')], true).at(-1)).toBe('الجمعة');
  expect(boardDays([lesson(0, '10:00'), lesson(0, '08:00')], false)[0]!.entries[0]!.startTime).toBe('08:00');
});
