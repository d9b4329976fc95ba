/*
 * Draws a note in brief, without the student's name: a pill with the category, the day and month,
 * and up to two lines of text. The category decides the colour, which fills the pill at an opacity
 * of 0.1, while border, icon and label use the variant from `readable`. An unknown category still
 * gets a pill, through the fallback in `categoryMeta`.
 */
import { StyleSheet, View } from 'react-native';

import { formatDayMonth } from '../../../core/dates';
import { withAlpha } from '../../../core/theme/color';
import { font, readable, Text, theme } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { categoryMeta } from '../categories';
import type { BehavioralNote } from '../records';

interface Props {
  note: BehavioralNote;
  /**
   * Left out, the pill holds the category's name alone.
   */
  withIcon?: boolean;
}

/** A compact note for pages about its student. */
export function ShortNote({ note: { category, createdAt, note }, withIcon }: Props) {
  const { color, icon } = categoryMeta(category);
  const { ink, ink3 } = theme();
  const tinted = readable(color);
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <View style={[styles.pill, { borderColor: tinted, backgroundColor: withAlpha(color, 0.1) }]}>
          {withIcon && <Ionicon name={icon} size={14} color={tinted} />}
          <Text style={[styles.category, font(600), { color: tinted }]}>{category}</Text>
        </View>
        <Text style={[styles.date, { color: ink3 }]}>{formatDayMonth(createdAt)}</Text>
      </View>
      <Text numberOfLines={2} style={{ color: ink }}>
        {note}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, paddingVertical: 10 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 99,
  },
  category: { fontSize: 12 },
  date: { fontSize: 12.5 },
});
