/*
 * Shows one of three views and keeps the month on display apart from the chosen day. The heading
 * leads from days to months or years, from months to years, and from years back to days. Choosing
 * a year opens the months and choosing a month opens the days, so the path ends at the day grid.
 * Until a day is tapped there, the caller hears nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { monthOf, stepMonths, type YmdDate } from '../../core/dates';
import { LEVANT_MONTHS } from '../../core/months';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { IconButton, ltr, Press } from '../board';
import { useStrayTapGuard } from '../overlays';
import { yearBlock, type DateLimits } from './calendarDays';
import { ChoiceGrid } from './ChoiceGrid';
import { MonthGrid } from './MonthGrid';

/**
 * The limits are handed to the day grid alone; the arrows and the month and year views move
 * without regard to them.
 */
interface Props extends DateLimits {
  value?: string | null;
  onPick: (day: YmdDate) => void;
}

/** What the arrows beside the heading say and how many months they move, in each view. */
const arrows = {
  days: { previous: 'الشهر السابق', next: 'الشهر التالي', months: 1 },
  months: { previous: 'السنة السابقة', next: 'السنة التالية', months: 12 },
  years: { previous: 'السنوات السابقة', next: 'السنوات التالية', months: 144 },
};

/** Days of a month, months of a year or twelve years: tapping the heading zooms out. */
export function Calendar({ value, onPick, ...range }: Props) {
  // Read from `value` once, when the calendar mounts. A later change of `value` leaves the
  // displayed month where it is.
  const [shown, setShown] = useState(() => monthOf(value));
  // Typed by the keys of `arrows`, so a new view needs its labels and step there before it
  // compiles.
  const [view, setView] = useState<keyof typeof arrows>('days');
  const { previous, next, months } = arrows[view];
  // Indexes 0 to 11 are used below. An arrow in this view moves 144 months, which is 12 years, the
  // length of one block.
  const years = yearBlock(shown.year);

  return (
    <View {...useStrayTapGuard(view)} style={styles.column}>
      <View style={styles.header}>
        <IconButton
          icon="chevR"
          size={38}
          accessibilityLabel={previous}
          testID="cal-prev"
          onPress={() => setShown(stepMonths(shown, -months))}
        />
        <View style={styles.heading}>
          {view === 'days' && (
            <>
              <Heading text={LEVANT_MONTHS[shown.month]!} purpose="اختيار الشهر" onPress={() => setView('months')} />
              <Heading small text={`${shown.year}`} purpose="اختيار السنة" onPress={() => setView('years')} />
            </>
          )}
          {view === 'months' && <Heading text={`${shown.year}`} onPress={() => setView('years')} />}
          {view === 'years' && <Heading text={ltr(`${years[0]} – ${years[11]}`)} onPress={() => setView('days')} />}
        </View>
        <IconButton
          icon="chevL"
          size={38}
          accessibilityLabel={next}
          testID="cal-next"
          onPress={() => setShown(stepMonths(shown, months))}
        />
      </View>
      {view === 'days' && <MonthGrid shown={shown} value={value} range={range} onPick={onPick} />}
      {view === 'months' && (
        <ChoiceGrid
          choices={LEVANT_MONTHS}
          marked={LEVANT_MONTHS[shown.month]!}
          onChoose={(month) => {
            // `month` is the position in `LEVANT_MONTHS`, counted from 0 like `shown.month`, so it
            // can be stored without conversion.
            setShown({ ...shown, month });
            setView('days');
          }}
        />
      )}
      {view === 'years' && (
        <ChoiceGrid
          choices={years}
          marked={shown.year}
          onChoose={(index) => {
            // The grid reports a position, which is turned back into a year here. The month stays
            // as it was and is marked in the view that opens next.
            setShown({ ...shown, year: years[index]! });
            setView('months');
          }}
        />
      )}
    </View>
  );
}

interface HeadingProps {
  text: string;
  /** Read out before the text. */
  purpose?: string;
  small?: boolean;
  onPress: () => void;
}

/**
 * With a purpose, the label joins it to the text, since a bare year does not tell what a press
 * does. Without one the label is undefined and the visible text serves as the name.
 */
function Heading({ text, purpose, small, onPress }: HeadingProps) {
  const { ink, secondaryText } = theme();
  return (
    <Press hitSlop={6} aria-label={purpose && `${purpose}: ${text}`} onPress={onPress} pressedStyle={{ opacity: 0.7 }}>
      <Text
        style={[small ? styles.smallText : styles.text, font(700, 'display'), { color: small ? secondaryText : ink }]}
      >
        {text}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center' },
  heading: { flex: 1, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 8 },
  text: { fontSize: 20, lineHeight: 30 },
  smallText: { fontSize: 18, lineHeight: 28 },
});
