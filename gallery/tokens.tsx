/*
 * Prints the design tokens and formatting helpers next to their results: colours as swatches,
 * typography as sample lines, spacing and radius as squares, and formatted words as pairs of call
 * and result. The groups are built by walking the token objects, so a token added to one of them
 * appears here without a change. Swatches draws both the current theme and the fixed colours.
 */
import { View } from 'react-native';

import {
  colors,
  fmtNum,
  font,
  formatChalkDate,
  formatChalkTime,
  initials,
  ltr,
  monogram,
  radius,
  readable,
  spacing,
  tagColors,
  Text,
  theme,
  todayLong,
  toneForScore,
  typography,
  wellColors,
  type KitTone,
} from '../ui';
import { Shown } from './Shown';

/**
 * Run through both wellColors and tagColors, which gives two rows of seven labels that can be
 * compared tone by tone.
 */
const TONES: KitTone[] = ['pri', 'sec', 'acc', 'ok', 'bad', 'warn', 'neutral'];

/** Sample results of the kit's formatting functions. */
const WORDS = {
  'fmtNum(1234567.5)': fmtNum(1234567.5),
  'initials("د. سامر الحلبي")': initials('د. سامر الحلبي'),
  'monogram("مدرسة الأمل")': monogram('مدرسة الأمل'),
  'todayLong()': todayLong(),
  'formatChalkDate("2024-03-05")': formatChalkDate('2024-03-05'),
  'formatChalkTime("13:05")': formatChalkTime('13:05'),
  'toneForScore(70)': toneForScore(70),
};

/** The text sizes, smallest first. */
const SIZES = [9, 10, 11, 12, 12.5, 13, 13.5, 14, 15, 16, 17, 18, 19, 20, 22, 24, 26, 28, 30, 32, 36, 40, 46];

/**
 * WORDS is computed when the module loads, so todayLong() shows the day of loading and not of the
 * latest render. Its keys are plain strings that repeat the calls; edit a key together with its
 * call, or the label will lie. In the size samples the font size is the key, so no size may occur
 * twice. The two-line sample contains one line break and so just fits its limit of 2. Among the
 * radius squares, which are 60 wide, a radius of 30 or more gives a circle.
 */
export default function TokensPage() {
  // Read during the render and not once for the module, so a new render picks up the theme of that
  // moment.
  const { ink, ink2, line, primary } = theme();
  return (
    <>
      <Shown name="theme()">
        <Swatches colors={theme()} />
      </Shown>
      <Shown name="colors">
        <Swatches colors={colors} />
      </Shown>
      <Shown name="wellColors, tagColors">
        {[wellColors, tagColors].map((colorsOf) => (
          <View key={colorsOf.name} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
            {TONES.map((tone) => {
              // The two functions take a tone and return a background with the text colour that
              // belongs on it; use them as a pair.
              const { bg: fill, fg } = colorsOf(tone);
              return (
                <Text key={tone} style={{ padding: 6, backgroundColor: fill, color: fg, fontSize: 12 }}>
                  {tone}
                </Text>
              );
            })}
          </View>
        ))}
      </Shown>
      <Shown name="typography, font">
        {Object.entries(typography).map(([name, preset]) => (
          <Text key={name} style={[preset, { color: ink }]}>
            {name} — السبورة 123
          </Text>
        ))}
        <Text style={[font(700, 'display'), { color: readable(primary) }]}>font(700, display) — السبورة 123</Text>
      </Shown>
      <View testID="cut-texts" style={{ paddingBottom: 8 }}>
        <Shown name="numberOfLines" row>
          {SIZES.map((fontSize) => (
            <Text key={fontSize} numberOfLines={1} style={{ fontSize, color: ink }}>
              معلّمي
            </Text>
          ))}
          <Text numberOfLines={2} style={{ color: ink }}>
            {'معلّمي\nوأخي'}
          </Text>
        </Shown>
      </View>
      <Shown name="spacing, radius" row>
        {Object.entries(spacing).map(([name, size]) => (
          <View key={name} style={{ width: size, height: size, backgroundColor: primary }} />
        ))}
        {Object.entries(radius).map(([name, borderRadius]) => (
          <View key={name} style={{ width: 60, height: 60, borderWidth: 1, borderColor: ink, borderRadius }} />
        ))}
      </Shown>
      <Shown name="Words and figures">
        {Object.entries(WORDS).map(([call, result]) => (
          <View key={call} style={{ borderBottomWidth: 1, borderBottomColor: line, paddingBottom: 6 }}>
            <Text style={{ fontSize: 11, color: ink2 }}>{ltr(call)}</Text>
            <Text style={{ color: ink }}>{result}</Text>
          </View>
        ))}
      </Shown>
    </>
  );
}

/**
 * Accepts any object whose values are colours and labels each swatch with its property name. The
 * prop is renamed to named because colors would hide the imported object of that name. Long names
 * are cut to one line, which keeps the swatches equal in height.
 */
function Swatches({ colors: named }: { colors: object }) {
  const { ink2, line } = theme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {Object.entries(named).map(([name, color]) => (
        <View key={name} style={{ width: 80, gap: 2 }}>
          <View style={{ height: 28, borderWidth: 1, borderColor: line, backgroundColor: color }} />
          <Text numberOfLines={1} style={{ fontSize: 10, color: ink2 }}>
            {name}
          </Text>
        </View>
      ))}
    </View>
  );
}
