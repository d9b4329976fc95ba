/*
 * Checks how teaching assignments are sorted, grouped, searched and matched to a lesson. One small
 * fixture, already put in order by `assignmentsInOrder`, feeds both the sorting and the grouping
 * test, so a change to it shifts the expected values of both. The choice of a lesson's teacher is
 * tested apart, on bare teacher ids.
 */
import { assignmentsInOrder, findGroups, groupAssignments, lessonTeacherId } from './assignments';
import type { TeachingAssignment } from './records';

/**
 * Listed against their `order`, so a sort that went by position in this array would fail.
 */
const grades = [
  { id: 'tenth', name: 'العاشر', order: 2 },
  { id: 'ninth', name: 'التاسع', order: 1 },
];

/**
 * Names double as ids, which lets the expected values be read directly. The section id includes
 * the grade, so the "أ" of two grades stays two sections.
 */
const assign = (teacher: string, subject: string, gradeId: string, section: string): TeachingAssignment => ({
  id: [teacher, subject, gradeId, section].join(),
  teacherId: teacher,
  subjectId: subject,
  sectionId: `${gradeId} ${section}`,
  teacher: { fullName: teacher },
  subject: { id: subject, name: subject },
  section: { id: `${gradeId} ${section}`, name: section, gradeId },
});

/**
 * The grade `gone` is missing from `grades`, so its assignment gets the largest safe integer as
 * its place.
 */
const inOrder = assignmentsInOrder(
  [
    assign('سمر', 'علوم', 'gone', 'أ'),
    assign('سمر', 'علوم', 'tenth', 'أ'),
    assign('رامي', 'علوم', 'ninth', 'ب'),
    assign('سمر', 'رسم', 'ninth', 'أ'),
  ],
  grades,
);

test('assignments are sorted by grade and section, those of an unknown grade last', () => {
  // The places are 1 and 1 for the ninth, 2 for the tenth and the fallback for `gone`. The tie in
  // the ninth is settled by section name, which puts "أ" before "ب".
  expect(inOrder.map(({ sectionId }) => sectionId)).toEqual(['ninth أ', 'ninth ب', 'tenth أ', 'gone أ']);
});

test('a search for one of its teachers finds a subject with all of them', () => {
  // "خط" has no assignment at all, which shows that a subject without teachers still forms a
  // group.
  const subjects = ['علوم', 'رسم', 'خط'].map((name) => ({ id: name, name }));
  const shown = (search: string) =>
    findGroups(groupAssignments('subject', subjects, inOrder), search).map(({ owner, lines }) => [
      owner.name,
      ...lines.map(({ partner, assignments }) => `${partner} ${assignments.length}`),
    ]);
  // The search keeps or drops whole groups and never single lines, so "سمر 2" stays although only
  // "رامي" matches. Lines follow the first appearance of each teacher in `inOrder`.
  expect(shown('رامي')).toEqual([['علوم', 'رامي 1', 'سمر 2']]);
  expect(shown('')).toEqual([['خط'], ['رسم', 'سمر 1'], ['علوم', 'رامي 1', 'سمر 2']]);
});

// Each row holds the candidates, the chosen id and the expected teacher. A sole candidate wins
// even over a different choice, as in the first row; with two, a choice that is null or not among
// them gives undefined.
test.each([
  [['a'], 'b', 'a'],
  [['a', 'b'], 'b', 'b'],
  [['a', 'b'], 'c', undefined],
  [['a', 'b'], null, undefined],
  [[], 'c', undefined],
])('with %j teaching the subject there and %j chosen, the lesson is taught by %j', (teachers, chosen, teacherId) => {
  expect(
    lessonTeacherId(
      teachers.map((id) => ({ teacherId: id })),
      chosen,
    ),
  ).toBe(teacherId);
});
