/*
 * Checks the pure rules for grades, sections and years: finding a grade by a loosely typed name,
 * splitting and labelling section names, sorting, and writing a year's months. The two builders
 * below make records with just the fields that these rules read, and fill in the rest.
 */
import type { Grade, Section } from './records';
import {
  findGradeByName,
  formatYearDates,
  gradesWithSections,
  nextGradeOrder,
  parseSectionNames,
  sectionLabel,
  shortSectionLabel,
} from './rules';

const grade = (id: string, name: string, order: number): Grade => ({ id, name, order });
/**
 * The id joins grade and name, so sections of the same name in two grades stay distinct.
 */
const section = (name: string, gradeId: string): Section => ({
  id: `${gradeId}-${name}`,
  name,
  gradeId,
  academicYearId: 'year',
  capacity: null,
});

// The second name loses its outer and repeated spaces, then the word for grade, then the article,
// and equals the first. The word for grade alone only loses its article and matches nothing, the
// bare article stays as it is, and blanks give an empty key, for which no search is made.
test.each([
  ['تاسع', 'ninth'],
  ['  الصف   التاسع ', 'ninth'],
  ['التاسع', 'ninth'],
  ['الصف بكالوريا علمي', 'scientific'],
  ['الصف', undefined],
  ['ال', undefined],
  ['  ', undefined],
])('the grade called %j is found as %j', (name, id) => {
  // The stored name carries the prefix too, so both sides of the comparison have to be normalized.
  const grades = [grade('scientific', 'بكالوريا علمي', 2), grade('ninth', 'الصف التاسع', 1)];
  expect(findGradeByName(grades, name)?.id).toBe(id);
});

test('section names are split at either comma and at line breaks, each kept once', () => {
  // A comma followed by a line break counts as one separator. The second "ب" is dropped, and the
  // space inside the last name is kept.
  expect(parseSectionNames('أ، ب ,, ج\nب،\n د هـ ')).toEqual(['أ', 'ب', 'ج', 'د هـ']);
  expect(parseSectionNames(' ، \n')).toEqual([]);
});

// The short label drops only the word for grade and keeps the article. Without a grade name there
// is no separator either.
test.each([
  ['الصف العاشر', 'الصف العاشر · أ', 'العاشر · أ'],
  ['بكالوريا علمي', 'بكالوريا علمي · أ', 'بكالوريا علمي · أ'],
  [undefined, 'أ', 'أ'],
])('a section of %j is labelled %j or, for short, %j', (gradeName, label, short) => {
  expect(sectionLabel(gradeName, 'أ')).toBe(label);
  expect(shortSectionLabel(gradeName, 'أ')).toBe(short);
});

test('grades are sorted by their order and sections by name, without sections of unknown grades', () => {
  const grades = [grade('b', 'ثاني', 5), grade('a', 'أول', 1)];
  // The section of grade "gone" must vanish, while grade "a" stays with an empty list.
  const sections = [section('ب', 'b'), section('أ', 'gone'), section('د', 'b'), section('أ', 'b')];
  const names = gradesWithSections(grades, sections).map((row) => [row.grade.id, row.sections.map(({ name }) => name)]);
  expect(names).toEqual([
    ['a', []],
    ['b', ['أ', 'ب', 'د']],
  ]);
  // The next order is the highest one plus one, not the number of grades plus one: 5 gives 6, and
  // no grades give 1.
  expect([nextGradeOrder(grades), nextGradeOrder([])]).toEqual([6, 1]);
});

test("a year's months are read from dates and from longer texts, and what is no date is shown as it is", () => {
  const year = { id: '', name: '', isActive: true };
  expect(formatYearDates({ ...year, startDate: '2026-09-01', endDate: '2027-06-30T12:00:00.000Z' })).toBe(
    'أيلول 2026 – حزيران 2027',
  );
  // The text yields no month, so its first ten characters are shown, here "not a date".
  expect(formatYearDates({ ...year, startDate: 'not a date at all', endDate: '2027-01-01' })).toBe(
    'not a date – كانون الثاني 2027',
  );
});
