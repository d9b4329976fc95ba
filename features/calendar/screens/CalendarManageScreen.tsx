/*
 * Lists the events under month headings and leads to the detail screen and to the form for a new
 * event. The fetched events are grouped by `groupByMonth` and then flattened into one array of
 * headings and events, which the list renders row by row. Unlike the calendar's home screen, it
 * applies no section scope or filters.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { useManualRefetch } from '../../../core/useManualRefetch';
import { useStableCallback } from '../../../core/useStableCallback';
import { useToday } from '../../../core/useToday';
import { Button, Screen, spacing, Text, theme } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { Loading, StateView } from '../../../ui/student';
import { ActionBar } from '../parts/ActionBar';
import { EventRow } from '../parts/EventRow';
import { useCalendarEvents } from '../queries';
import type { CalendarEvent } from '../records';
import type { CalendarRoutes } from '../routes';
import { groupByMonth, type MonthGroup } from '../rules';
import { m11Strings } from '../texts';

type Props = NativeStackScreenProps<CalendarRoutes, 'CalendarManage'>;
/**
 * Either an event or a month heading. The `event?: undefined` of the heading allows `item.event`
 * to tell them apart when rendering.
 */
type Item = { key: string; event: CalendarEvent } | (Omit<MonthGroup, 'data'> & { count: number; event?: undefined });

const texts = m11Strings.manage;

/**
 * A group of three events becomes four items: a heading with the count 3, then the events. Heading
 * keys start with "m-" or "p-", so the upcoming and past parts of one month don't clash.
 */
const itemsOf = (groups: MonthGroup[]): Item[] =>
  groups.flatMap(({ data, ...group }): Item[] => [
    { ...group, count: data.length },
    ...data.map((event) => ({ key: event.id, event })),
  ]);

/** All events of the institute, grouped by month. */
export function CalendarManageScreen({ navigation }: Props) {
  const query = useManualRefetch(useCalendarEvents());
  const { data: events } = query;
  const today = useToday();
  // Depends on `today` too, because an event moves to the past groups once the day after its end
  // begins.
  const items = useMemo(() => itemsOf(groupByMonth(events ?? [], today)), [events, today]);
  const open = useStableCallback((event: CalendarEvent) => navigation.navigate('CalendarEventDetail', { event }));
  const add = () => navigation.navigate('CalendarEventForm');

  // Checked before the data, so an error replaces the list even if events from an earlier load are
  // present.
  if (query.error) {
    const retry = () => void query.refetch();
    return <StateView tone="error" title={texts.loadError} message={getErrorMessage(query.error)} onRetry={retry} />;
  }
  if (!events) return <Loading />;
  // The bar with the add button isn't rendered in this case, so the empty state brings its own.
  if (events.length === 0) return <StateView title={texts.empty} action={{ label: texts.add, onPress: add }} />;
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <LongList
        query={query}
        data={items}
        keyOf={({ key }) => key}
        gap={spacing.sm}
        renderItem={(item) =>
          item.event ? (
            <EventRow event={item.event} today={today} onPress={open} />
          ) : (
            <Text role="heading" style={[styles.month, { color: theme().ink2 }]}>
              {`${item.title} · ${item.count}`}
            </Text>
          )
        }
      />
      <ActionBar>
        <Button label={`＋ ${texts.add}`} onPress={add} />
      </ActionBar>
    </Screen>
  );
}

const styles = StyleSheet.create({ month: { paddingTop: 8, fontSize: 13, fontWeight: '700' } });
