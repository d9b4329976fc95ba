/*
 * Lists headline figures as rows, each with an icon, a label, a dotted leader and a value. The
 * value's length decides the layout: up to six characters stand at the end of the row, while a
 * longer value moves below the label in a size that fits. A percentage adds a tally, and a handler
 * makes the row pressable and adds a chevron.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useIsNarrow } from '../../core/useIsNarrow';
import { clampPercent, Glass, Well, wellColors, type KitTone } from '../board';
import { ChalkCanvas, useLayoutSize } from '../chalk';
import { Icon, type IconName } from '../icons';
import { Path } from '../svg';
import { dots } from './curve';
import { leaderDots } from './strokes';
import { Tally } from './Tally';

export interface Metric {
  /**
   * Also the row's key, so it must be unique among the metrics shown.
   */
  label: string;
  /**
   * Already formatted. Its length, without the unit, decides where it stands and how large it is.
   */
  value: string;
  /** Follows the value, such as "%". */
  unit?: string;
  sub?: string;
  /** 0 to 100, shown as a tally. */
  pct?: number;
  icon: IconName;
  tone?: KitTone;
  onOpen?: () => void;
  testID?: string;
}

interface Props {
  /** At most four are shown. */
  metrics: Metric[];
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A ledger of headline figures. */
export function OrbitStats({ metrics, style, testID }: Props) {
  if (!metrics.length) return null;
  return (
    <View style={[styles.ledger, style]} testID={testID}>
      {metrics.slice(0, 4).map((metric) => (
        <LedgerLine key={metric.label} {...metric} />
      ))}
    </View>
  );
}

/** The longest value, in characters, that fits beside its label. */
const SHORT = 6;

/**
 * A longer value, such as an amount in pounds, gets a line of its own and a font size at which it fits on a narrow
 * phone.
 */
const sizeOfLong = (value: string) => Math.min(26, 240 / value.length);

/** A unit in letters is separated by a space, as in "1,250 ل.س"; "98%" has none. */
const isWord = (unit: string) => /^\p{L}/u.test(unit);

function LedgerLine({ label, value, unit = '', sub, pct, icon, tone, onOpen, testID }: Metric) {
  const { ink, ink3 } = theme();
  // There "93.55%" would overlap the tally.
  const isNarrow = useIsNarrow();
  const strong = wellColors(tone).fg;
  // The space does not break, so a unit in letters stays on the line of its value.
  const ending = isWord(unit) ? `\u00a0${unit}` : unit;
  // A value of 9 characters is long and gets the full 26, since 240 / 9 is more than that. One of
  // 12 characters gets 240 / 12 = 20.
  const isLong = value.length > SHORT;
  // Built once and placed in one of two spots below. Later styles win, so a long value on a narrow
  // phone takes the size from sizeOfLong and not the 22 of smaller.
  const figure = (
    <Text
      style={[
        styles.value,
        isNarrow && value.length > 4 && styles.smaller,
        isLong && { fontSize: sizeOfLong(value) },
        { color: strong },
      ]}
      numberOfLines={1}
    >
      {value}
      {!!unit && <Text style={[styles.unit, { color: ink3 }]}>{ending}</Text>}
    </Text>
  );
  // The tally counts in tenths, so a pct of 70 fills 7. Number.isFinite leaves out a missing or
  // NaN pct but keeps 0, which shows an empty tally. Value and unit join the accessibility label
  // only if the row can be opened.
  return (
    <Glass
      style={styles.line}
      onPress={onOpen}
      accessibilityLabel={onOpen && `${label} ${value}${ending}`}
      accessibilityHint={sub}
      testID={testID}
    >
      <Well icon={icon} tone={tone} size={36} />
      <View style={styles.main}>
        <View style={styles.labelRow}>
          <Text style={[styles.label, { color: ink }]} numberOfLines={1}>
            {label}
          </Text>
          <Leader />
        </View>
        {isLong && figure}
        {!!sub && (
          <Text style={[styles.sub, { color: ink3 }]} numberOfLines={2}>
            {sub}
          </Text>
        )}
        {Number.isFinite(pct) && (
          <View style={styles.tally}>
            <Tally filled={clampPercent(pct) / 10} color={strong} faint={ink} />
          </View>
        )}
      </View>
      {!isLong && figure}
      {onOpen && <Icon name="chevL" size={16} color={ink3} />}
    </Glass>
  );
}

/**
 * Measures the room that the label leaves in its row and fills it with dots. Keeping the size in
 * this component means that a new measurement does not render the whole row again.
 */
function Leader() {
  const [size, measured] = useLayoutSize();
  return (
    <View style={styles.leader} {...measured}>
      {size && (
        <ChalkCanvas w={size.w} h={6}>
          <Path d={dots(leaderDots(size.w), 1.05)} fill={theme().ink} fillOpacity={0.35} />
        </ChalkCanvas>
      )}
    </View>
  );
}

/**
 * The label may shrink and is then cut to one line, while the leader takes the rest of the row but
 * keeps at least 12.
 */
const styles = StyleSheet.create({
  ledger: { width: '100%', maxWidth: 520, alignSelf: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 14, paddingVertical: 10 },
  main: { flex: 1, minWidth: 0 },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 15.5, fontWeight: '600', flexShrink: 1 },
  leader: { flex: 1, minWidth: 12, height: 6, pointerEvents: 'none' },
  sub: { fontSize: 11.5 },
  tally: { marginTop: 4 },
  value: { fontSize: 30, fontWeight: '700' },
  smaller: { fontSize: 22 },
  unit: { fontSize: 16, fontWeight: '600' },
});
