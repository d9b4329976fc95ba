/*
 * Draws one event as a pressable card for lists, with a coloured bar, title, dates and tags.
 * Everything it shows comes from its props and the theme, and events that are over are dimmed. The
 * accessibility hint joins the same facts into one phrase for screen readers.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { todayYMD, type YmdDate } from '../../../core/dates';
import { Glass, Tag, Text, theme } from '../../../ui';
import { eventTypeColor } from '../eventColors';
import { type CalendarEvent, eventTypeLabels } from '../records';
import { eventDayCount, formatRangeLong, isMultiDay, isPast } from '../rules';
import { m11Strings } from '../texts';
import { audienceText, EventTypeBadge } from './EventTags';

interface Props {
  event: CalendarEvent;
  /**
   * Lists should pass it, so that all rows agree on the date and a new day re-renders them;
   * otherwise it is read at each render.
   */
  today?: YmdDate;
  /**
   * Receives the event, so a list can share one stable callback between rows. A new closure per
   * row would defeat the memo.
   */
  onPress: (event: CalendarEvent) => void;
  /** The time until the event, in words. */
  relative?: string;
}

/**
 * Re-renders only when a prop changes by identity, so a changed event has to arrive as a new
 * object.
 */
export const EventRow = memo(function EventRow({ event, today = todayYMD(), onPress, relative }: Props) {
  const { ink, ink3 } = theme();
  const { solid, tag } = eventTypeColor(event.type);
  const dates = formatRangeLong(event.startDate, event.endDate);
  // Without roles this is '', which hides the audience tag and drops out of the hint. The hint's
  // filter also removes a missing `relative`, so no stray commas are left.
  const audience = audienceText(event.audienceRoles);
  return (
    <Glass
      testID={`event-${event.id}`}
      accessibilityLabel={event.title}
      accessibilityHint={[dates, relative, eventTypeLabels[event.type], audience].filter(Boolean).join('، ')}
      onPress={() => onPress(event)}
      style={[styles.card, isPast(event, today) && styles.past]}
    >
      <View style={[styles.bar, { backgroundColor: solid }]} />
      <View style={styles.body}>
        <View style={styles.head}>
          <Text numberOfLines={2} style={[styles.title, { color: ink }]}>
            {event.title}
          </Text>
          {relative && <Tag label={relative} tone={tag} />}
        </View>
        <Text style={[styles.dates, { color: ink3 }]}>{dates}</Text>
        <View style={styles.tags}>
          <EventTypeBadge type={event.type} />
          {isMultiDay(event) && <Tag label={m11Strings.detail.multiDaySuffix(eventDayCount(event))} />}
          <Tag label={event.sectionId ? m11Strings.detail.sectionUnknown : 'عام'} />
          {!!audience && <Tag label={audience} />}
        </View>
      </View>
    </Glass>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, padding: 14 },
  past: { opacity: 0.55 },
  bar: { alignSelf: 'stretch', width: 4, borderRadius: 99 },
  body: { flex: 1, minWidth: 0, gap: 6 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  title: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 22, fontWeight: '700' },
  dates: { fontSize: 12.5 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
