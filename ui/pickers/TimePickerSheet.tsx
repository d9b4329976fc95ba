/*
 * Lets a time be picked on three wheels, for hour, minute and half of the day, under a large
 * preview. Sheet holds the time as a draft: each wheel reports a row, Wheels turns it into the one
 * field that changed, and Sheet merges that into the draft, which feeds both the preview and the
 * wheels. The caller hears of the time only when the done button converts the draft and hands it
 * to onPick.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { twoDigits, type HhmmTime } from '../../core/dates';
import { LeftToRight } from '../../core/platform/LeftToRight';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ButtonRow, DButton } from '../board';
import { ChalkFrame, useLayoutSize } from '../chalk';
import { BottomSheet, useOpenings } from '../overlays';
import { clockTimeOf, formatChalkTime, toHM, type ClockTime } from './clock';
import { Wheel } from './Wheel';
import { BAND_TOP, ROW_HEIGHT } from './wheelLayout';

interface Props {
  visible: boolean;
  title?: string;
  value?: string | null;
  onClose: () => void;
  /**
   * Called by the done button alone, which doesn't call onClose; hiding the sheet afterwards is up
   * to the caller.
   */
  onPick: (time: HhmmTime) => void;
}

/**
 * Row 0 is hour 1 and row 11 is hour 12, hence the hour minus 1 as the wheel's index: 9 stands in
 * row 8. Minutes start at 0, so there row and value are the same.
 */
const HOURS = Array.from({ length: 12 }, (_, n) => n + 1);
const MINUTES = Array.from({ length: 60 }, (_, n) => n);
/**
 * The order matters: row 1 is read as the afternoon.
 */
const PERIODS = ['ص', 'م'];

export function TimePickerSheet(props: Props) {
  // A new key mounts a new Sheet, which drops the old draft and starts again from value. Under the
  // same key a changed value is not taken over.
  return <Sheet key={useOpenings(props.visible)} {...props} />;
}

function Sheet({ visible, title = 'اختر الوقت', value, onClose, onPick }: Props) {
  const [picked, setPicked] = useState(() => clockTimeOf(value));
  // Merges into the latest draft, so turning the minute to 30 leaves hour and afternoon alone. It
  // must keep its identity, as the memoized callbacks of the wheels are built on it.
  const change = useCallback((part: Partial<ClockTime>) => setPicked((time) => ({ ...time, ...part })), []);
  return (
    <BottomSheet
      visible={visible}
      title={title}
      onClose={onClose}
      testID="time-picker"
      footer={
        <ButtonRow>
          <DButton label="إلغاء" variant="ghost" onPress={onClose} />
          <DButton label="تم" icon="check" onPress={() => onPick(toHM(picked))} testID="time-done" />
        </ButtonRow>
      }
    >
      <Preview time={picked} />
      <Wheels time={picked} onChange={change} />
    </BottomSheet>
  );
}

function Preview({ time }: { time: ClockTime }) {
  const { ink, secondaryText } = theme();
  const clock = formatChalkTime(toHM(time));
  // Relies on a single space between the figures and the period; anything after a second one would
  // not be shown.
  const [figures, period] = clock.split(' ');
  return (
    <LeftToRight accessible role="img" aria-label={clock} style={styles.preview}>
      <Text style={[styles.figures, font(700, 'display'), { color: ink }]}>{figures}</Text>
      <Text style={[styles.period, font(700, 'display'), { color: secondaryText }]}>{period}</Text>
    </LeftToRight>
  );
}

function Wheels({ time, onChange }: { time: ClockTime; onChange: (part: Partial<ClockTime>) => void }) {
  const turnHour = useCallback((row: number) => onChange({ hour: HOURS[row] }), [onChange]);
  const turnMinute = useCallback((row: number) => onChange({ minute: row }), [onChange]);
  const turnPeriod = useCallback((row: number) => onChange({ afternoon: row === 1 }), [onChange]);
  return (
    <LeftToRight style={styles.wheels}>
      <Band />
      <Wheel items={HOURS} index={time.hour - 1} onTurn={turnHour} width={72} testID="time-hour" />
      <Text style={[styles.colon, font(700, 'display'), { color: theme().ink }]}>:</Text>
      <Wheel
        items={MINUTES}
        textOf={twoDigits}
        index={time.minute}
        onTurn={turnMinute}
        width={72}
        testID="time-minute"
      />
      <Wheel items={PERIODS} index={time.afternoon ? 1 : 0} onTurn={turnPeriod} width={56} testID="time-period" />
    </LeftToRight>
  );
}

/** Highlights the chosen row of every wheel. */
function Band() {
  // There is no size until the band has been laid out, so the chalk frame appears only after that.
  const [size, measured] = useLayoutSize();
  const { primary, primarySoft } = theme();
  return (
    <View {...measured} style={[styles.band, { backgroundColor: primarySoft }]}>
      {size && <ChalkFrame {...size} color={primary} radius={12} opacity={0.7} />}
    </View>
  );
}

/**
 * The band takes its place and height from the wheels' own layout, so it covers exactly one row.
 * It ignores the pointer, leaving drags and taps to the wheels.
 */
const styles = StyleSheet.create({
  preview: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 8 },
  figures: { fontSize: 46, lineHeight: 60 },
  period: { fontSize: 24, lineHeight: 34 },
  wheels: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  colon: { fontSize: 28, lineHeight: 36 },
  band: {
    position: 'absolute',
    start: 8,
    end: 8,
    top: BAND_TOP,
    height: ROW_HEIGHT,
    borderRadius: 12,
    pointerEvents: 'none',
  },
});
