/*
 * Small pieces that show an event's type and audience in the same words and colours across the
 * calendar.
 */
import { StyleSheet, View } from 'react-native';

import type { Role } from '../../../core/session/records';
import { roleLabels } from '../../../core/text/strings';
import { LegendDot, Tag } from '../../../ui';
import { eventTypeColor } from '../eventColors';
import { CALENDAR_EVENT_TYPES, type CalendarEventType, eventTypeLabels } from '../records';

/**
 * For an unknown type, both label and tone fall back to the academic ones, so word and colour
 * still agree.
 */
export const EventTypeBadge = ({ type }: { type: CalendarEventType }) => (
  <Tag label={eventTypeLabels[type] ?? eventTypeLabels.ACADEMIC} tone={eventTypeColor(type).tag} />
);

export const TypeLegend = () => (
  <View style={styles.legend}>
    {CALENDAR_EVENT_TYPES.map((type) => (
      <LegendDot key={type} color={eventTypeColor(type).solid} label={eventTypeLabels[type]} />
    ))}
  </View>
);

/**
 * An empty list gives '', which callers can treat as "no audience to show".
 */
export const audienceText = (roles: Role[]) => roles.map((role) => roleLabels[role]).join('، ');

const styles = StyleSheet.create({ legend: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } });
