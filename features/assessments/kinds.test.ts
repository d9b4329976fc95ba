/*
 * Checks how types from the server become kinds with an icon and a maximum, and which roles may
 * enter them.
 */
import { canRoleEnterTypeName, kindsForRole, kindsFromTypes } from './kinds';
import type { AssessmentType } from './records';

const type = (name: string, fields: Partial<AssessmentType> = {}): AssessmentType => ({
  id: name,
  name,
  inputMode: 'SCORE',
  defaultMaxScore: 20,
  weight: null,
  teacherCanEnter: true,
  sortOrder: 1,
  ...fields,
});

/**
 * Places count the well-known types too: the fourth type gets style 3, and the fifth wraps around
 * to 4 % 4 = 0, the first style. A rating replaces the maximum of 20 by 100.
 */
const kinds = kindsFromTypes([
  type('واجب'),
  type('تسميع', { inputMode: 'RATING' }),
  type('امتحان', { teacherCanEnter: false }),
  type('مشروع'),
  type('نشاط'),
]);

it('knows the usual types by name, and styles the others by their position', () => {
  expect(kinds.map(({ icon }) => icon)).toEqual([
    'document-text-outline',
    'mic-outline',
    'school-outline',
    'star-outline',
    'document-text-outline',
  ]);
  expect(kinds[1]).toMatchObject({ rating: true, defaultMaxScore: 100, titleLabel: 'عنوان تسميع' });
});

// With no kinds loaded the name is unknown, and even a teacher is let through.
it('blocks only teachers from types that the secretary marks', () => {
  expect(kindsForRole('TEACHER', kinds)).toHaveLength(4);
  expect(kindsForRole('SECRETARY', kinds)).toHaveLength(5);
  expect(canRoleEnterTypeName('TEACHER', 'امتحان', kinds)).toBe(false);
  expect(canRoleEnterTypeName('SECRETARY', 'امتحان', kinds)).toBe(true);
  expect(canRoleEnterTypeName('TEACHER', 'امتحان', [])).toBe(true);
});
