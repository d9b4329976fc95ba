/*
 * Pins down how the new-year rows and dates are computed: the suggested year for a given day, the
 * ticks and section names taken from the current year, and the merging of typed grades into
 * existing ones. Rows are built with the real helpers, so grade name matching and section parsing
 * are covered as well.
 */
import {
  newGradeRow,
  existingGradeRows,
  includedRows,
  pendingSections,
  suggestedYear,
  mergeDuplicateGrades,
} from './newYear';
import type { Grade, Section } from '../../records';

const grade = (id: string, name: string, order: number): Grade => ({ id, name, order });
const section = (name: string, gradeId: string): Section => ({
  id: `${gradeId}-${name}`,
  name,
  gradeId,
  academicYearId: 'year',
  capacity: null,
});

test.each([
  ['2026-03-15', [], { name: '2025-2026', startDate: '2025-09-01', endDate: '2026-06-30' }],
  ['2026-04-01', ['2026-2027', '2027-2028'], { name: '2028-2029', startDate: '2028-09-01', endDate: '2029-06-30' }],
])('on %s, with the years %j, the form offers the next one', (today, taken, year) => {
  // Noon without an offset is read as local time, so the local month that suggestedYear looks at
  // is the same in every time zone.
  jest.useFakeTimers({ now: new Date(`${today}T12:00`) });
  expect(suggestedYear(taken)).toEqual(year);
  jest.useRealTimers();
});

test('the grades of the current year are ticked and keep their sections; before the first year all are', () => {
  // Passed in reverse order on purpose: the expected rows come back sorted, as do the section
  // names.
  const grades = [grade('b', 'بكالوريا علمي', 2), grade('a', 'الصف التاسع', 1)];
  const shown = (sections: Section[]) =>
    existingGradeRows(grades, sections).map((row) => [row.key, row.include, row.sections]);
  expect(shown([section('ب', 'a'), section('أ', 'a')])).toEqual([
    ['a', true, 'أ، ب'],
    ['b', false, 'أ'],
  ]);
  expect(shown([])).toEqual([
    ['a', true, 'أ'],
    ['b', true, 'أ'],
  ]);
});

test('adding a grade that exists already ticks the existing one instead', () => {
  // Only 'b' has a section, so 'a' starts unticked and is ticked by the merge with the typed name.
  const existing = existingGradeRows([grade('a', 'الصف التاسع', 1), grade('b', 'تأسيس', 2)], [section('أ', 'b')]);
  const rows = mergeDuplicateGrades([
    ...existing,
    newGradeRow('تاسع'),
    newGradeRow('العاشر'),
    newGradeRow('الصف العاشر'),
    newGradeRow(),
  ]);
  expect(rows.map(({ name, include }) => [name, include])).toEqual([
    ['الصف التاسع', true],
    ['تأسيس', true],
    ['العاشر', true],
    ['', true],
  ]);
  expect(includedRows(rows)).toHaveLength(3);
  // Of the four rows, 'b' is done and the unnamed one is left out, which leaves two grades with
  // two sections each.
  expect(pendingSections(rows.map((row) => ({ ...row, sections: 'أ، ب', sectionsDone: row.gradeId === 'b' })))).toBe(4);
});
