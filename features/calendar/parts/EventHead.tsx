/*
 * Draws the card at the top of an event's own screen: a coloured bar, a date block with the first
 * day, the title and a row of tags. The colours come from the fixed table for this screen rather
 * than from eventTypeColor, which the lists use. The tags for relative time and number of days
 * appear only when they apply.
 */
import { StyleSheet, View } from 'react-native';

import { dateOf } from '../../../core/dates';
import { LEVANT_MONTHS } from '../../../core/months';
import { readableOn } from '../../../core/theme/engine';
import { useToday } from '../../../core/useToday';
import { font, readable, Tag, Text, theme } from '../../../ui';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { Surface } from '../../../ui/student';
import { EVENT_TYPE_COLOR } from '../eventColors';
import type { CalendarEvent, CalendarEventType } from '../records';
import { eventDayCount, isMultiDay, relativeLabel } from '../rules';
import { m11Strings } from '../texts';
import { EventTypeBadge } from './EventTags';

/**
 * Typed as a Record, so a new event type doesn't compile until it has an icon. Its keys also serve
 * as the list of known types below.
 */
const ICONS: Record<CalendarEventType, IoniconName> = {
  ACADEMIC: 'school-outline',
  EXAM: 'document-text-outline',
  EVENT: 'calendar-outline',
};

/** The event's type, title and dates. */
export function EventHead({ event }: { event: CalendarEvent }) {
  // The server may send a type that this version doesn't know. It then gets the academic icon and
  // colours; without the fallback, the colour lookup would give undefined and destructuring it
  // would throw. EventTypeBadge takes the raw type because it has the same fallback itself.
  const known = event.type in ICONS ? event.type : 'ACADEMIC';
  const { solid, soft, border, tag } = EVENT_TYPE_COLOR[known];
  const { ink, ink2 } = theme();
  // Keeps only the date part, so '2025-03-05T00:00:00Z' becomes '2025-03-05'. getMonth counts from
  // 0, which matches the index of LEVANT_MONTHS.
  const start = dateOf(event.startDate.slice(0, 10));
  // Derived from both colours, since the day and month are written on the soft background and not
  // on the card.
  const dateColor = readableOn(soft, solid);
  const relative = relativeLabel(event, useToday());
  return (
    <Surface style={styles.card}>
      <View testID="event-accent" style={[styles.accent, { backgroundColor: solid }]} />
      <View style={[styles.date, { backgroundColor: soft, borderColor: border }]}>
        <Text style={[styles.day, font(700, 'display'), { color: dateColor }]}>{start.getDate()}</Text>
        <Text numberOfLines={1} style={[styles.month, { color: dateColor }]}>
          {LEVANT_MONTHS[start.getMonth()]}
        </Text>
      </View>
      <View style={styles.body}>
        <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
          {event.title}
        </Text>
        <View style={styles.tags}>
          <Ionicon name={ICONS[known]} size={18} color={readable(solid)} />
          <EventTypeBadge type={event.type} />
          {relative && <Tag label={relative} tone={tag} />}
          {isMultiDay(event) && (
            <Text style={[styles.days, { color: ink2 }]}>{m11Strings.detail.multiDaySuffix(eventDayCount(event))}</Text>
          )}
        </View>
      </View>
    </Surface>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12 },
  accent: { alignSelf: 'stretch', width: 4, borderRadius: 99 },
  date: {
    minWidth: 76,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 12,
  },
  day: { fontSize: 24, lineHeight: 32 },
  month: { fontSize: 11.5, lineHeight: 16, fontWeight: '600' },
  body: { flex: 1, minWidth: 0, gap: 8 },
  title: { fontSize: 20, lineHeight: 30 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  days: { fontSize: 13 },
});
