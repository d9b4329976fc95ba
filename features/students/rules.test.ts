/*
 * Checks the name rules by plain calls, with neither a server nor a screen. A table runs stored
 * name parts and a full name through `namePartsFromStudent`, and two further tests cover which
 * blank field is reported and how students who share a name are labelled.
 */
import { distinctNames, missingNameField, namePartsFromStudent } from './rules';

const names = (
  firstName?: string | null,
  fatherName?: string | null,
  lastName?: string | null,
  motherName?: string,
) => ({
  firstName,
  fatherName,
  lastName,
  motherName,
});

// A stored empty string is kept, while null or undefined is filled from the split name, as the
// fifth row shows. In the sixth, the stored last name alone prevents the split, so the father's
// name stays empty too.
test.each([
  [names('سلمى', 'عمر', 'الحسن', 'هند'), 'شيء آخر', ['سلمى', 'عمر', 'الحسن', 'هند']],
  [names(), '  سلمى  عمر   الحسن الكبير ', ['سلمى', 'عمر', 'الحسن الكبير', '']],
  [names(null, null, null, 'هند'), 'سلمى', ['سلمى', '', '', 'هند']],
  [names(), '', ['', '', '', '']],
  [names('', null, null), 'سلمى عمر الحسن', ['', 'عمر', 'الحسن', '']],
  [names('', null, 'الحسن'), 'سلمى عمر الحسن', ['', '', 'الحسن', '']],
])('%j of "%s" is edited as %j', (stored, fullName, [firstName, fatherName, lastName, motherName]) => {
  expect(namePartsFromStudent({ ...stored, fullName })).toEqual({ firstName, fatherName, lastName, motherName });
});

test('of several blank names, the first one in the form is reported', () => {
  const parts = { firstName: 'سلمى', lastName: ' ', fatherName: 'عمر', motherName: '' };
  expect(missingNameField(parts)?.label).toBe('الكنية');
  expect(missingNameField({ ...parts, lastName: 'الحسن', motherName: 'هند' })).toBeUndefined();
});

test('only names that two students share come with the academic number', () => {
  const students = ['لينا حداد', 'آدم الزعبي', 'لينا حداد'].map((fullName, index) => ({
    fullName,
    academicNumber: `2026000${index}`,
  }));
  expect(students.map(distinctNames(students))).toEqual(['لينا حداد (20260000)', 'آدم الزعبي', 'لينا حداد (20260002)']);
});
