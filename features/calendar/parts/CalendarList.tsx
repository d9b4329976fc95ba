/*
 * Turns the agenda or the selected day into one flat array of tagged items, which LongList then
 * draws below the header. Headings, events, the toggle for past events and empty notes are all
 * items of that array, so they scroll as one list. The data and the open or closed state come from
 * the CalendarView; nothing is stored here.
 */
import { type ReactElement, useCallback, useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { YmdDate } from '../../../core/dates';
import { LEVANT_MONTHS } from '../../../core/months';
import { EmptyNote, font, Glass, Icon, SectionHeader, Tag, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { LongList, type Reading } from '../../../ui/lists';
import type { CalendarEvent } from '../records';
import { relativeLabel } from '../rules';
import { m11Strings } from '../texts';
import { EventRow } from './EventRow';
import type { CalendarView } from './useCalendarView';

const texts = m11Strings.calendar;

/**
 * `kind` decides how an item is drawn, and `key` has to be unique within the list. A heading
 * without a count gets no number tag.
 */
type Item =
  | { kind: 'heading'; key: string; title: string; count?: number }
  | { kind: 'event'; key: string; event: CalendarEvent }
  | { kind: 'past'; key: string; count: number }
  | { kind: 'nothing'; key: string; text: string };

/**
 * The event's ID serves as the key, so an event may appear only once in a list.
 */
const rowsOf = (events: CalendarEvent[]): Item[] => events.map((event) => ({ kind: 'event', key: event.id, event }));

/**
 * The empty note depends on the upcoming groups alone. With no groups and three past events, the
 * list is the note and a toggle with the count 3; opening the toggle adds three rows, five items
 * in all.
 */
function agendaItems({ agenda: { groups, past }, showsPast, isSearching }: CalendarView): Item[] {
  const nothing: Item = {
    kind: 'nothing',
    key: 'nothing',
    text: isSearching ? texts.noSearchResults : texts.agendaEmpty,
  };
  return [
    ...(groups.length === 0 ? [nothing] : []),
    ...groups.flatMap(({ key, title, data }): Item[] => [
      { kind: 'heading', key: `agenda-${key}`, title, count: data.length },
      ...rowsOf(data),
    ]),
    ...(past.length > 0 ? [{ kind: 'past' as const, key: 'past', count: past.length }] : []),
    ...(showsPast ? rowsOf(past) : []),
  ];
}

/**
 * The heading stays even when the day has no events, and the note follows it. For '2025-03-05' the
 * title takes day 5 and month index 3 - 1 = 2.
 */
const dayItems = ({ day, ofDay }: CalendarView): Item[] => [
  { kind: 'heading', key: 'day', title: dayTitle(day) },
  ...(ofDay.length > 0 ? rowsOf(ofDay) : [{ kind: 'nothing' as const, key: 'nothing', text: texts.noEventsDay }]),
];

/** "أحداث 5 آذار" */
const dayTitle = (day: YmdDate) => `أحداث ${Number(day.slice(8))} ${LEVANT_MONTHS[Number(day.slice(5, 7)) - 1]}`;

interface Props {
  /**
   * Not read here; it goes on to LongList with contentStyle through `frame`.
   */
  query: Reading<unknown>;
  view: CalendarView;
  header: ReactElement;
  onOpen: (event: CalendarEvent) => void;
  contentStyle?: StyleProp<ViewStyle>;
}

/** The agenda, or the events of the selected day. */
export function CalendarList({ view, header, onOpen, ...frame }: Props) {
  const { mode, agenda, showsPast, isSearching, day, ofDay, today, togglePast } = view;
  // If agendaItems or dayItems starts to read another field of `view`, that field has to join the
  // dependencies, or the list will show old items. `today` is missing because only renderItem uses
  // it.
  const items = useMemo(
    () => (mode === 'agenda' ? agendaItems(view) : dayItems(view)),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the items don't depend on the rest of `view`
    [mode, agenda, showsPast, isSearching, day, ofDay],
  );
  // A stable callback, so that switching months doesn't re-render every event.
  const renderItem = useCallback(
    (item: Item) => {
      if (item.kind === 'event') {
        // Worked out here and passed as a string, which EventRow's memo can compare by value.
        const relative = relativeLabel(item.event, today);
        return <EventRow event={item.event} today={today} relative={relative} onPress={onOpen} />;
      }
      if (item.kind === 'past') return <PastToggle count={item.count} open={showsPast} onPress={togglePast} />;
      if (item.kind === 'nothing') {
        return (
          <Glass>
            <EmptyNote icon="calendar" text={item.text} />
          </Glass>
        );
      }
      // Only headings are left at this point. A new kind of item needs its own branch above.
      return (
        <View testID={item.key} style={styles.heading}>
          <SectionHeader
            title={item.title}
            trailing={item.count !== undefined && <Tag label={`${item.count}`} tone="pri" numeric />}
          />
        </View>
      );
    },
    [today, onOpen, showsPast, togglePast],
  );
  return <LongList data={items} keyOf={({ key }) => key} renderItem={renderItem} header={header} gap={10} {...frame} />;
}

/**
 * Shows the count even while closed, so that users know how much is hidden. The arrow turns upside
 * down when open.
 */
function PastToggle({ count, open, onPress }: { count: number; open: boolean; onPress: () => void }) {
  const { ink2 } = theme();
  return (
    <Press testID="agenda-past-toggle" aria-expanded={open} onPress={onPress} style={styles.past}>
      <Text style={[styles.pastLabel, font(600, 'display'), { color: ink2 }]}>{`${texts.past} (${count})`}</Text>
      <View style={open && styles.turned}>
        <Icon name="chevD" size={18} color={ink2} />
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: 6, paddingBottom: 4 },
  past: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  pastLabel: { fontSize: 15 },
  turned: { transform: [{ rotate: '180deg' }] },
});
