/*
 * Draws a note as a pressable card: a round badge with the category's icon, then the student's
 * name with a tag, a line of facts, and up to three lines of text. The category supplies the
 * colours, and the facts serve twice, on screen and in the accessibility hint. The hint carries
 * the note's full text, which the screen may cut short.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateLevant } from '../../../core/dates';
import { withAlpha } from '../../../core/theme/color';
import { font, Glass, readable, Tag, Text, theme } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { categoryMeta } from '../categories';
import type { BehavioralNote } from '../records';

interface Props {
  note: BehavioralNote;
  /**
   * Gets the whole note back, so one handler can serve a list of cards.
   */
  onPress: (note: BehavioralNote) => void;
}

export function NoteCard({ note, onPress }: Props) {
  const { id, student, section, category, createdAt, visibleToGuardian } = note;
  const { color, icon, tone } = categoryMeta(category);
  const { ink, ink2 } = theme();
  const tinted = readable(color);
  // Just an explicit `false` adds the third fact, since the server may omit the flag for visible
  // notes. Otherwise the comparison itself leaves a `false` here, which `filter` removes before
  // the parts are joined.
  const about = [
    section.name,
    formatDateLevant(createdAt),
    visibleToGuardian === false && 'غير مرئية لوليّ الأمر',
  ].filter(Boolean);
  return (
    <Glass
      padded
      style={styles.card}
      onPress={() => onPress(note)}
      accessibilityLabel={`${student.fullName}، ${category}`}
      accessibilityHint={[...about, note.note].join('، ')}
      testID={`note-${id}`}
    >
      <View style={[styles.badge, { borderColor: tinted, backgroundColor: withAlpha(color, 0.1) }]}>
        <Ionicon name={icon} size={20} color={tinted} />
      </View>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text numberOfLines={2} style={[styles.name, font(700), { color: ink }]}>
            {student.fullName}
          </Text>
          <Tag label={category} tone={tone} />
        </View>
        <Text style={[styles.small, { color: ink2 }]}>{about.join(' · ')}</Text>
        <Text numberOfLines={3} style={{ color: ink }}>
          {note.note}
        </Text>
      </View>
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12 },
  badge: { width: 40, height: 40, borderWidth: 1.5, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: 15 },
  small: { fontSize: 12.5 },
});
