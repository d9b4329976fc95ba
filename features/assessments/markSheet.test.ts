/*
 * Checks the functions behind a mark sheet: typed text laid over stored marks and classified, the
 * marks that a save sends, the rows left by search and filter, and the average with its histogram.
 * The tests share three entries, which cover a stored mark, a missing one and a student without an
 * academic number.
 */
import { marksToSend, rowsOf, rowsShown, summaryOf } from './markSheet';

const entries = [
  { student: { id: 's1', fullName: 'كريم الحموي', academicNumber: '26-0001' }, score: 18 },
  { student: { id: 's2', fullName: 'آدم الزعبي', academicNumber: null }, score: null },
  { student: { id: 's3', fullName: 'تالا الصالح', academicNumber: '26-0003' }, score: 7 },
];

it.each([
  ['20', 'valid'],
  ['20.5', 'invalid'],
  ['-1', 'invalid'],
  ['٥', 'invalid'],
  ['غ', 'invalid'],
  [' ', 'blank'],
])('takes "%s" out of 20 for %s', (text, state) => {
  expect(rowsOf(entries, new Map([['s2', { text }]]), 20)[1]!.state).toBe(state);
});

it.each([null, undefined])('leaves the field of a mark that is %s blank', (score) => {
  const student = { id: 's1', fullName: 'كريم الحموي' };
  expect(rowsOf([{ student, score }], new Map(), 20)[0]).toMatchObject({ text: '', state: 'blank' });
});

it('sends every valid mark, also the stored ones, and no emptied field', () => {
  const typed = new Map([
    ['s2', { text: '12.5' }],
    ['s3', { text: '' }],
  ]);
  expect(marksToSend(rowsOf(entries, typed, 20))).toEqual([
    { studentId: 's1', score: 18 },
    { studentId: 's2', score: 12.5 },
  ]);
  // A maximum of 0 switches the upper limit off, so 900 is valid here.
  expect(rowsOf(entries, new Map([['s2', { text: '900' }]]), 0)[1]!.state).toBe('valid');
});

it('keeps the focused row under the filter for missing marks', () => {
  const rows = rowsOf(entries, new Map([['s2', { text: '1' }]]), 20);
  const shown = (...asked: [string, 'all' | 'todo' | 'done', string | null]) =>
    rowsShown(rows, ...asked).map(({ student }) => student.id);
  // The typed 1 already makes s2 valid, so only the focus keeps it in this list. s1 and s3 have
  // stored marks.
  expect(shown('', 'todo', 's2')).toEqual(['s2']);
  expect(shown('', 'todo', null)).toEqual([]);
  expect(shown(' 26-0003 ', 'done', null)).toEqual(['s3']);
  expect(shown('آدم', 'all', null)).toEqual(['s2']);
});

it('puts the maximum into the highest fifth, and rounds the average', () => {
  // 25 / 4 is 6.25, which rounds to 6.3. Each range is 2 wide and includes its lower bound, so 8
  // joins 10 at the top.
  const { average, buckets } = summaryOf([10, 8, 7, 0], 10);
  expect(average).toBe(6.3);
  expect(buckets.map(({ label, count }) => [label, count])).toEqual([
    ['8–10', 2],
    ['6–8', 1],
    ['4–6', 0],
    ['2–4', 0],
    ['0–2', 1],
  ]);
  expect(summaryOf([7], 7).buckets.map(({ label }) => label)).toEqual([
    '5.6–7',
    '4.2–5.6',
    '2.8–4.2',
    '1.4–2.8',
    '0–1.4',
  ]);
});
