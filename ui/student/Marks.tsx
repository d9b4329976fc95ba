/*
 * Draws three small marks: a label in a tinted pill, a bar filled to a percentage and a calendar
 * leaf. Each takes its colours from the theme while rendering, and the stylesheet holds only
 * shapes and sizes. Badge and DateBlock pass their text colour through readableOn together with
 * the background it stands on.
 */
import { StyleSheet, View } from 'react-native';

import { dateOf } from '../../core/dates';
import { LEVANT_MONTHS } from '../../core/months';
import { Text } from '../../core/text/Text';
import { readableOn, theme } from '../../core/theme/engine';
import { clampPercent, tagColors } from '../board';
import { KIT_TONES, type StatusTone } from '../kit';
import { isReadableDate } from './dates';
import { radius, typography } from './tokens';

export function Badge({ label, tone = 'neutral' }: { label: string; tone?: StatusTone }) {
  const { bg, fg } = tagColors(KIT_TONES[tone]);
  return (
    <View style={[styles.badge, { backgroundColor: bg, borderColor: bg }]}>
      <Text style={[styles.badgeLabel, { color: readableOn(bg, fg) }]}>{label}</Text>
    </View>
  );
}

/**
 * The default colour is worked out at each call, so it follows a change of theme. The percentage
 * goes through clampPercent before it becomes a width.
 */
export function MeterBar({ pct, color = theme().primaryText }: { pct: number; color?: string }) {
  const { line } = theme();
  return (
    <View style={[styles.track, { backgroundColor: line, borderColor: line }]}>
      <View style={[styles.fill, { width: `${clampPercent(pct)}%`, backgroundColor: color }]} />
    </View>
  );
}

/** A day as a leaf of a calendar. */
export function DateBlock({ iso }: { iso: string }) {
  const { primarySoft, primaryText } = theme();
  const color = readableOn(primarySoft, primaryText);
  // Unreadable text gives null, which shows a dash and no month.
  const date = isReadableDate(iso) ? dateOf(iso) : null;
  return (
    <View style={[styles.block, { backgroundColor: primarySoft, borderColor: primarySoft }]}>
      <Text style={[styles.day, { color }]}>{date?.getDate() ?? '—'}</Text>
      {date && <Text style={[styles.month, { color }]}>{LEVANT_MONTHS[date.getMonth()]}</Text>}
    </View>
  );
}

/**
 * The block is 52 high with borders of 1, which leaves 50: the day's line of 20 and two month
 * lines of 12 take 44.
 */
const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  badgeLabel: { fontSize: 12, fontWeight: '700' },
  track: { width: '100%', height: 10, borderWidth: 1, borderRadius: radius.pill, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: radius.pill },
  block: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.md,
  },
  day: { ...typography.subtitle, lineHeight: 20 },
  // Low enough for the months whose names take two lines.
  month: { fontSize: 11, lineHeight: 12, fontWeight: '600', textAlign: 'center' },
});
