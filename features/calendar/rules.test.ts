/*
 * Checks the calendar's date rules and section scope against a fixed today, so that the results
 * don't depend on the day of the run. Events come from one helper that fills in whatever a test
 * doesn't care about.
 */
import { ymdOf } from '../../core/dates';
import type { CalendarEvent } from './records';
import {
  eventDayCount,
  eventsByDay,
  formatRangeLong,
  groupAgenda,
  groupByMonth,
  monthMatrix,
  relativeLabel,
  touchesMonth,
} from './rules';
import { inScope } from './scope';

const TODAY = '2025-03-20';

/**
 * The title defaults to the start date and doubles as the id, so events built from the same start
 * need different titles to stay distinct.
 */
const event = (startDate: string, endDate = startDate, title = startDate): CalendarEvent => ({
  id: title,
  title,
  type: 'EVENT',
  startDate,
  endDate,
  sectionId: null,
  audienceRoles: [],
});

test('a section sees its own events and those without a section, whether that is null or missing', () => {
  const sections = ['a', 'b', null, undefined];
  // The cast lets a missing section through, which the type doesn't allow.
  const events = sections.map((sectionId) => ({ ...event(TODAY), sectionId }) as CalendarEvent);
  expect(inScope(events, 'a').map(({ sectionId }) => `${sectionId}`)).toEqual(['a', 'null', 'undefined']);
});

// In the last row the start includes a time. Only its first ten characters count, so both ends are
// the same day in any time zone.
test.each([
  ['2025-03-03', '2025-03-05', '3 – 5 آذار 2025'],
  ['2025-02-28', '2025-03-02', '28 شباط – 2 آذار 2025'],
  ['2024-12-30', '2025-01-02', '30 كانون الأول 2024 – 2 كانون الثاني 2025'],
  ['2025-03-03T22:30:00.000Z', '2025-03-03', '3 آذار 2025'],
])('the range from %s to %s is formatted as %s', (start, end, text) => expect(formatRangeLong(start, end)).toBe(text));

// Ten and eleven days are both tested because the Arabic word for days changes between them.
test.each([
  ['2025-03-19', '2025-03-19', undefined],
  ['2025-03-19', '2025-03-21', 'جارٍ الآن'],
  ['2025-03-20', '2025-03-20', 'اليوم'],
  ['2025-03-21', '2025-03-21', 'غدًا'],
  ['2025-03-22', '2025-03-22', 'بعد يومين'],
  ['2025-03-30', '2025-03-30', 'بعد 10 أيام'],
  ['2025-03-31', '2025-04-02', 'بعد 11 يومًا'],
])('an event from %s to %s is %s', (start, end, text) => expect(relativeLabel(event(start, end), TODAY)).toBe(text));

test('the agenda groups current events, the next seven days and months, and lists past events newest first', () => {
  const events = [
    event('2025-03-28'),
    event('2025-04-02'),
    event('2025-03-27'),
    event('2025-03-21'),
    event('2025-03-18', '2025-03-20'),
    event('2025-03-01', '2025-03-19'),
    event('2025-03-10', '2025-03-19'),
    event('2025-02-01'),
  ];
  // The event from the 18th to the 20th is still current, because it ends today. The 27th is
  // exactly seven days away and the last date of the week group; the 28th falls under its month.
  const { groups, past } = groupAgenda(events, TODAY);
  expect(groups.map(({ title, data }) => [title, ...data.map(({ startDate }) => startDate)])).toEqual([
    ['اليوم', '2025-03-18'],
    ['غدًا', '2025-03-21'],
    ['هذا الأسبوع', '2025-03-27'],
    ['آذار 2025', '2025-03-28'],
    ['نيسان 2025', '2025-04-02'],
  ]);
  // Two events ended on the 19th, so the later start decides: the 10th comes before the 1st.
  expect(past.map(({ startDate }) => startDate)).toEqual(['2025-03-10', '2025-03-01', '2025-02-01']);
  // March appears twice, because its four current or upcoming events are kept apart from its two
  // past ones.
  expect(groupByMonth(events, TODAY).map(({ title, data }) => `${title}: ${data.length}`)).toEqual([
    'آذار 2025: 4',
    'نيسان 2025: 1',
    'آذار 2025 · منقضية: 2',
    'شباط 2025 · منقضية: 1',
  ]);
});

// 1 March 2025 is a Saturday, so its grid starts on the 1st. 1 August is a Friday, which puts six
// days of July in front.
test.each([
  ['2025-03', '2025-03-01', '2025-04-11'],
  ['2025-08', '2025-07-26', '2025-09-05'],
  // In some time zones daylight saving time ends or begins within these months.
  ['2025-10', '2025-09-27', '2025-11-07'],
])('the six weeks of %s run from %s to %s without missing or repeated days', (month, first, last) => {
  const [year, number] = month.split('-').map(Number) as [number, number];
  const days = monthMatrix({ year, month: number - 1 })
    .flat()
    .map(ymdOf);
  expect([days[0], days[41], new Set(days).size]).toEqual([first, last, 42]);
});

test('an event appears on every day that it covers, in every month that it overlaps', () => {
  const long = event('2025-02-27', '2025-04-01');
  const march = { year: 2025, month: 2 };
  // Both ends count: 2 days in February, 31 in March and 1 in April.
  expect(eventDayCount(long)).toBe(34);
  // Months count from 0, so these are February to May.
  expect([1, 2, 3, 4].map((month) => touchesMonth(long, { year: 2025, month }))).toEqual([true, true, true, false]);
  const days = eventsByDay([long, event('2025-03-05')], march, []);
  expect([days.size, days.get('2025-03-04')?.length, days.get('2025-03-05')?.length]).toEqual([31, 1, 2]);
});
