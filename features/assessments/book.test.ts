/*
 * Checks where a new assessment begins, how its steps are numbered and where going back leads, all
 * depending on how many sections there are to choose from.
 */
import { type BookStep, firstStep, placeOf, stepBefore } from './book';

const [a, b] = [
  { id: 'a', name: 'الصف التاسع · أ' },
  { id: 'b', name: 'الصف التاسع · ب' },
];
/**
 * Its section is in neither list, so it is found only through the lesson, and only if `sectionId`
 * names it.
 */
const lesson = { sectionId: 'c', sectionName: 'ج', subjectName: 'علوم', startTime: '08:00', endTime: '08:45' };
const kind = (sectionId: string, sectionName: string): BookStep => ({ name: 'kind', sectionId, sectionName });

it.each([
  ['the only section', [a], undefined, kind(a.id, a.name)],
  ['the section that the list is filtered by', [a, b], 'b', kind(b.id, b.name)],
  ['the section of the lesson under way, though it is not assigned', [a, b], 'c', kind('c', 'ج')],
  ['no section yet of several', [a, b], undefined, { name: 'section' }],
  ['no section of none', [], undefined, { name: 'section' }],
  ['an unknown section', [a], 'x', { name: 'section' }],
])('begins a new assessment with %s', (_, sections, sectionId, step) => {
  expect(firstStep(sections, lesson, sectionId)).toEqual(step);
});

// With one section, `kind` is step 1 + 3 - 3 = 1 of 3. With two, `roster` is 3 + 4 - 3 = 4 of 4.
// An empty list counts as a choice.
it('includes the section step only if there is a choice', () => {
  expect(placeOf('kind', [a])).toEqual({ step: 1, total: 3, label: 'نوع التقييم' });
  expect(placeOf('roster', [a, b])).toMatchObject({ step: 4, total: 4 });
  expect(placeOf('section', [a])).toMatchObject({ step: 1, total: 4 });
  expect(stepBefore(kind('a', 'أ'), [a])).toEqual({ name: 'list' });
  expect(stepBefore(kind('a', 'أ'), [])).toEqual({ name: 'section' });
  expect(stepBefore({ name: 'create', kindId: 'k', sectionId: 'a', sectionName: 'أ' }, [a])).toEqual(kind('a', 'أ'));
});
