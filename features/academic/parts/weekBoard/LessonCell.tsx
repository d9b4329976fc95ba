/*
 * Shows one lesson of the weekly board: its subject in a chalk colour, its start time and, if
 * asked for, its section. The content is built once and then wrapped in a pressable or in a plain
 * view, depending on `onPress`.
 */
import { StyleSheet, View } from 'react-native';

import { formatTime12 } from '../../../../core/dates';
import { dayName } from '../../../../core/weekdays';
import { font, readable, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import type { ClassScheduleEntry } from '../../records';
import { shortSectionLabel } from '../../rules';
import { chalkColorOf } from './chalkColorOf';

interface Props {
  entry: ClassScheduleEntry;
  /** Unknown until the board has been laid out. */
  width?: number;
  /**
   * Has no effect on an entry without a section.
   */
  showSection?: boolean;
  onPress?: (entry: ClassScheduleEntry) => void;
}

export function LessonCell({ entry, width, showSection, onPress }: Props) {
  const { ink3, primarySoft } = theme();
  const { subject, section } = entry;
  // Without "am" or "pm", which is clear from the usual school hours.
  const time = formatTime12(entry.startTime).replace(/\s*[صم]$/, '');
  // The pressable cell puts the day's name in front of this, while the plain one speaks it as it
  // is.
  const label = `${subject.name}، ${time}`;
  // Undefined removes both the third line of text and the accessibility hint.
  const sectionName = showSection && section ? shortSectionLabel(section.grade?.name, section.name) : undefined;
  // A width of 0 counts as unmeasured too, so the cell falls back to the limits of 58 to 120 and
  // doesn't collapse.
  const style = [styles.cell, width ? { width } : styles.unmeasured];

  // The colour is taken from the subject's id and not its name, so renaming a subject leaves it
  // unchanged.
  const content = (
    <>
      <Text numberOfLines={2} style={[styles.subject, font(600), { color: readable(chalkColorOf(subject.id)) }]}>
        {subject.name}
      </Text>
      <Text style={[styles.time, { color: ink3 }]}>{time}</Text>
      {sectionName && (
        <Text numberOfLines={1} style={[styles.section, { color: ink3 }]}>
          {sectionName}
        </Text>
      )}
    </>
  );

  // `accessible` joins the texts into one element, so a screen reader reads the label once and not
  // each text by itself.
  if (!onPress) {
    return (
      <View accessible role="group" aria-label={label} style={style}>
        {content}
      </View>
    );
  }
  return (
    <Press
      testID={`week-entry-${entry.id}`}
      aria-label={`${dayName(entry.dayOfWeek)}، ${label}`}
      accessibilityHint={sectionName}
      onPress={() => onPress(entry)}
      style={style}
      pressedStyle={{ backgroundColor: primarySoft }}
    >
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', justifyContent: 'center', gap: 1, minHeight: 44, paddingVertical: 5, borderRadius: 10 },
  unmeasured: { minWidth: 58, maxWidth: 120 },
  subject: { fontSize: 13, textAlign: 'center' },
  time: { fontSize: 11.5, textAlign: 'center' },
  section: { fontSize: 10.5, textAlign: 'center' },
});
