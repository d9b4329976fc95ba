/*
 * Checks how `chalkLine` turns a bordered box into an underline, and when it leaves a style alone
 * or only dashes it.
 */
import { chalkLine } from './chalkLine';

const box = { borderWidth: 1, borderColor: '#123456', borderRadius: 12, backgroundColor: '#ffffff' };
/**
 * The box's border of 1 is raised to the minimum of 1.5, and 4 is the side padding when the style
 * names none.
 */
const line = { borderBottomWidth: 1.5, borderWidth: 0, borderColor: '#123456', borderRadius: 0, paddingHorizontal: 4 };

test.each([
  ['a box becomes an underline, square and without fill', box, { ...line, backgroundColor: 'transparent' }],
  ['a thick border stays thick', { ...box, borderWidth: 3 }, { ...line, borderBottomWidth: 3 }],
  ['the room for an eye stays', { ...box, paddingEnd: 34 }, { ...line, paddingEnd: 34 }],
  ['a wide padding shrinks', { ...box, padding: 12 }, { ...line, paddingHorizontal: 6 }],
])('%s', (_, style, expected) => {
  expect(chalkLine(style)).toMatchObject(expected);
});

test('an input without a border is left alone, one of several lines keeps its box in dashes', () => {
  // The border check comes before the multiline one, so a borderless multiline input gets null
  // too, not dashes.
  expect([chalkLine({ fontSize: 15 }), chalkLine({ borderWidth: 0 }, { multiline: true })]).toEqual([null, null]);
  expect(chalkLine(box, { multiline: true })).toEqual({ borderStyle: 'dashed' });
});
