/*
 * Renders the phones' text component and checks what it announces, which marks it inserts and what
 * style it ends up with. Whether the fonts are ready is state shared by the whole module, so it is
 * reset after each test, and a test that needs the app's faces has to set it itself.
 */
import { render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, StyleSheet, type TextStyle } from 'react-native';

import { font, fontFor, setFontsReady } from './fonts';
import { Text } from './Text';

afterEach(() => setFontsReady(false));

it('has an iPhone read out why a form was refused, and what becomes of it', () => {
  const said = () =>
    jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls.map(([text]) => text);
  render(<Text role="alert">الاسم مطلوب</Text>);
  // The same words leave the effect's dependencies unchanged, so they aren't announced again.
  screen.rerender(<Text role="alert">الاسم مطلوب</Text>);
  // Two strings as children are joined first and give one announcement.
  screen.rerender(<Text role="alert">{'الاسم '}قصير</Text>);
  render(<Text>نص</Text>);
  expect(said()).toEqual(['الاسم مطلوب', 'الاسم قصير']);
});

it.each([
  ['each line that begins with a Latin name', 'غداً\nZoom الساعة 5', 'غداً\n\u200fZoom الساعة 5'],
  // Nothing may isolate it: in an Arabic line, the 1 is at the right.
  ['a range of numbers', '1–50 من 606', '1–50 من 606'],
])('keeps %s in order within Arabic', (_, text, ordered) => {
  render(<Text testID="line">{text}</Text>);
  // The default normalizer would collapse the line break into a space; `String` leaves the text as
  // it is.
  expect(screen.getByTestId('line')).toHaveTextContent(ordered, { normalizer: String });
});

function drawn(style?: TextStyle) {
  render(<Text style={style}>نص</Text>);
  return StyleSheet.flatten<TextStyle>(screen.getByText('نص').props.style);
}

it('makes room for a high vowel without moving the text, and none beside a unit', () => {
  render(<Text style={{ fontSize: 15, marginTop: 4 }}>أُدخلت</Text>);
  const { paddingTop, marginTop } = StyleSheet.flatten<TextStyle>(screen.getByText('أُدخلت').props.style);
  // Size 15 is drawn at 17, so the room is 5.1 rounded up to 6, and the margin becomes 4 - 6 = -2:
  // together still 4.
  expect(paddingTop).toBeGreaterThanOrEqual(0.2 * 17);
  expect(Number(paddingTop) + Number(marginTop)).toBe(4);
  // A baseline leaves padding out.
  expect(drawn({ fontSize: 15 })).not.toHaveProperty('paddingTop');
});

// Sizes are multiplied by 1.12 and rounded to halves: 13 gives 14.56, drawn at 14.5. Line heights
// are rounded to whole numbers: 20 gives 22.4, so 22.
it.each([
  [12, 13.5],
  [13, 14.5],
  [15, 17],
  [19, 21.5],
  [28, 31.5],
  [32, 36],
])('draws the written size %d at %d', (fontSize, size) => {
  expect(drawn({ fontSize, lineHeight: 20 })).toMatchObject({ fontSize: size, lineHeight: 22 });
});

// The faces change halfway between two weights: 449 is still regular, 450 medium, 649 semi-bold
// and 650 bold. A word that is no number falls back to regular.
it.each([
  ['700Bold', ['bold', 700, '650']],
  ['600SemiBold', [649, '600']],
  ['500Medium', [450]],
  ['400Regular', [449, 300, '300', 'normal', undefined, 'heavy']],
] as [string, TextStyle['fontWeight'][]][])('takes the face %s for its weights', (face, weights) => {
  for (const weight of weights) expect(fontFor(weight)).toBe(`IBMPlexSansArabic_${face}`);
});

it('draws a weight with its own face, or in the platform font when the faces are missing', () => {
  expect(drawn({ fontWeight: '700' })).toMatchObject({ fontWeight: '700' });
  expect(drawn(font(700))).toMatchObject({ fontWeight: '700' });

  setFontsReady(true);
  expect(drawn({ fontWeight: '700' })).toMatchObject({
    fontFamily: 'IBMPlexSansArabic_700Bold',
    fontWeight: 'normal',
  });
  expect(drawn(font(600))).toMatchObject({ fontFamily: 'IBMPlexSansArabic_600SemiBold' });
  // A family named by the style keeps its own weight.
  expect(drawn({ fontFamily: 'monospace', fontWeight: '600' })).toMatchObject({
    fontFamily: 'monospace',
    fontWeight: '600',
  });
});
