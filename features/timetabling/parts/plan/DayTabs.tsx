/*
 * Draws one tab per working day, with today marked and, if the caller can count them, the number
 * of lessons. The caller holds the chosen day: a tap only reports the day through onChange, and
 * the tab changes once value does.
 */
import { StyleSheet, View } from 'react-native';

import { dateOf } from '../../../../core/dates';
import { secondaryOnPrimary } from '../../../../core/theme/engine';
import { useToday } from '../../../../core/useToday';
import { dayName, type DayOfWeek } from '../../../../core/weekdays';
import { colors, radius, Text, theme } from '../../../../ui';
import { ChoiceGroup, Press } from '../../../../ui/board';
import { type TimeStructure, workingDaysSorted } from '../../time';

interface Props {
  structure: TimeStructure;
  value: DayOfWeek;
  onChange: (day: DayOfWeek) => void;
  /** The number of lessons on that day. */
  countFor?: (day: DayOfWeek) => number;
}

export function DayTabs({ structure, value, onChange, countFor }: Props) {
  // getDay gives 0 for Sunday to 6 for Saturday. It is compared directly with the days of the
  // structure, so DayOfWeek must use the same numbering. If today is not a working day, no tab is
  // marked.
  const today = dateOf(useToday()).getDay();
  return (
    <ChoiceGroup style={[styles.days, { backgroundColor: theme().bg }]} role="tablist">
      {workingDaysSorted(structure).map((day) => {
        // Undefined without countFor, which hides the second line. That differs from 0, which is
        // shown as empty.
        const count = countFor?.(day);
        // Today can also be the chosen day. The styles are applied in the order today, then shown,
        // so the chosen look wins and only the dot still marks today, in a colour meant for the
        // dark background.
        const isShown = day === value;
        return (
          <Press
            key={day}
            role="tab"
            aria-selected={isShown}
            aria-label={count === undefined ? dayName(day) : `${dayName(day)}، ${countLabel(count)}`}
            hitSlop={4}
            onPress={() => onChange(day)}
            style={[styles.day, day === today && styles.today, isShown && styles.shown]}
          >
            {day === today && <View style={[styles.dot, isShown && { backgroundColor: secondaryOnPrimary() }]} />}
            <Text style={[styles.name, isShown && styles.shownText]} numberOfLines={1} adjustsFontSizeToFit>
              {dayName(day)}
            </Text>
            {count !== undefined && (
              <Text style={[styles.count, isShown && styles.shownText]} numberOfLines={1}>
                {count === 0 ? 'فارغ' : `${count} حصص`}
              </Text>
            )}
          </Press>
        );
      })}
    </ChoiceGroup>
  );
}

/**
 * Spoken version of the count for screen readers. For 0 it says that there are no lessons, where
 * the tab shows only a short word.
 */
const countLabel = (count: number) => (count === 0 ? 'لا حصص' : `${count} حصص`);

/**
 * Each tab has a border, transparent by default, so that marking a day colours it without changing
 * the tab's size.
 */
const styles = StyleSheet.create({
  days: { flexDirection: 'row', gap: 6 },
  day: {
    flex: 1,
    minHeight: 58,
    // Keeps today's dot clear of the letters, whose own dots carry meaning in Arabic.
    paddingTop: 12,
    paddingBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.sm,
  },
  today: { backgroundColor: colors.primarySoft, borderColor: colors.primaryBorder },
  shown: { backgroundColor: colors.brandNavy, borderColor: colors.brandNavy },
  dot: { position: 'absolute', top: 4, width: 6, height: 6, borderRadius: 3, backgroundColor: colors.brandGold },
  name: { fontSize: 12.5, fontWeight: '700', color: colors.text },
  count: { fontSize: 11, color: colors.textMuted },
  shownText: { color: colors.white },
});
