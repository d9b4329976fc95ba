/*
 * Draws one assessment as a pressable card with its title, a tag with the count of marks, a line
 * of details and a progress bar. The details are built once and used twice, as visible text and,
 * together with the count, as the accessibility hint.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateLevant } from '../../../core/dates';
import { font, Glass, ltr, ProgressBar, readable, Tag, Text, theme } from '../../../ui';
import type { Assessment } from '../records';
import { isComplete, progressOf } from '../rules';

interface Props {
  item: Assessment;
  /** The colour of the assessment's kind. */
  color: string | undefined;
  onPress: () => void;
}

export function AssessmentCard({ item, color, onPress }: Props) {
  const { id, title, date, assessmentType, subject, section, gradedCount, rosterCount } = item;
  const { ink, ink2, primary } = theme();
  // This is asked before the count when the tag gets its tone: a complete sheet is "ok", one with
  // some marks is "warn", and one with none is "neutral".
  const isDone = isComplete(item);
  // The first ten characters of an ISO date are its day, so 2025-03-09T08:00:00Z is formatted as
  // 2025-03-09.
  const about = [assessmentType.name, subject.name, section.name, formatDateLevant(date.slice(0, 10))];
  return (
    <Glass
      padded
      style={styles.card}
      onPress={onPress}
      accessibilityLabel={title}
      accessibilityHint={[...about, `${gradedCount} من ${rosterCount}`].join('، ')}
      testID={`assessment-${id}`}
    >
      <View style={styles.head}>
        <Text numberOfLines={1} style={[styles.title, font(700), { color: ink }]}>
          {title}
        </Text>
        <Tag
          numeric
          label={ltr(`${gradedCount}/${rosterCount}`)}
          tone={isDone ? 'ok' : gradedCount > 0 ? 'warn' : 'neutral'}
          icon={isDone ? 'check' : undefined}
        />
      </View>
      <Text numberOfLines={2} style={[styles.about, { color: ink2 }]}>
        {about.join(' · ')}
      </Text>
      <ProgressBar pct={progressOf(item)} color={readable(color ?? primary)} height={6} />
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: -6 },
  title: { flex: 1, fontSize: 15 },
  about: { fontSize: 12.5 },
});
