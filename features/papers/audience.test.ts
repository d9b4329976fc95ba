/*
 * Tests the pure rules behind the upload form: which audience fields are sent, how many students
 * can be picked and how file sizes read.
 */
import { type Audience, addressOf, summaryLine, toggleStudent } from './audience';
import { readableSize } from './fileSize';

/**
 * Every field is filled in, so each case below changes only what it is about, and leftovers from
 * other scopes must disappear from the result.
 */
const chosen: Audience = { scope: 'STUDENTS', gradeId: 'ninth', sectionId: 'ninth-a', studentIds: ['karim', 'lina'] };

test.each([
  [{ ...chosen, scope: 'ALL_STUDENTS' }, { scope: 'ALL_STUDENTS' }],
  [
    { ...chosen, scope: 'SECTION' },
    { scope: 'SECTION', sectionId: 'ninth-a' },
  ],
  [chosen, { scope: 'STUDENTS', studentIds: ['karim', 'lina'] }],
  [{ ...chosen, scope: 'SECTION', sectionId: undefined }, undefined],
  [{ ...chosen, studentIds: [] }, undefined],
] as const)('of all that was chosen, only what belongs to the scope in view is sent', (audience, address) => {
  expect(addressOf(audience as Audience)).toEqual(address);
});

test('at most 200 students can be picked, and removing one makes room for another', () => {
  const full = Array.from({ length: 200 }, (_, index) => `student-${index}`);
  // toBe compares identity: at the limit the same array comes back, not an equal copy.
  expect(toggleStudent(full, 'another')).toBe(full);
  // student-7 is already picked, so this removes it and leaves 199, which makes room for one more.
  const withRoom = toggleStudent(full, 'student-7');
  expect(toggleStudent(withRoom, 'another')).toHaveLength(200);
  expect(summaryLine({ ...chosen, studentIds: full }, undefined)).toBe('سيراها 200 طالباً مختاراً.');
});

test.each([
  [1023, '1023 بايت'],
  [1536, '2 ك.ب'],
  [1024 * 1024 - 1, '1024 ك.ب'],
  [1024 * 1024, '1.0 م.ب'],
])('%i bytes read %s', (bytes, text) => {
  expect(readableSize(bytes)).toBe(text);
});
