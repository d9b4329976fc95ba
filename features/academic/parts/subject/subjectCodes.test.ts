/*
 * Checks transliteration, the cut to eight letters, numbering beside codes taken in either case,
 * and the fallback for names yielding too few letters.
 */
import { generateUniqueSubjectCode } from './subjectCodes';

test.each([
  ['الرياضيات', [], 'ALRYADYA'],
  ['  مذاكرة ', [], 'MDHAKRH'],
  ['علم  الأحياء والأرض', [], 'ALMALAHY'],
  ['مذاكرة', ['MDHAKRH', 'mdhakrh2'], 'MDHAKRH3'],
  ['Robotics', [], 'SUBJ'],
  ['ب', ['SUBJ', 'SUBJ2'], 'SUBJ3'],
  ['آداب', [], 'AADAB'],
])('the code of %j beside %j is %s', (name, taken, code) => {
  expect(generateUniqueSubjectCode(name, taken)).toBe(code);
});
