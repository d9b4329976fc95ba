/*
 * Fetches the events and passes them through `useCalendarView`, whose result feeds the controls,
 * the month card and the list, so that all three follow the same filters. Pressing an event opens
 * its details. Roles that manage the calendar also get a floating button for a new event.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { useManualRefetch } from '../../../core/useManualRefetch';
import { useStableCallback } from '../../../core/useStableCallback';
import { DButton, FloatingAction, Screen } from '../../../ui';
import { Loading, StateView } from '../../../ui/student';
import { CalendarControls } from '../parts/CalendarControls';
import { CalendarList } from '../parts/CalendarList';
import { MonthCard } from '../parts/MonthCard';
import { useCalendarView } from '../parts/useCalendarView';
import { useCalendarEvents } from '../queries';
import { type CalendarEvent, canManageCalendar } from '../records';
import type { CalendarRoutes } from '../routes';
import { m11Strings } from '../texts';

type Props = NativeStackScreenProps<CalendarRoutes, 'CalendarHome'>;

const texts = m11Strings.calendar;

/** The school's events as an agenda or a month grid. */
export function CalendarScreen({ navigation }: Props) {
  const events = useManualRefetch(useCalendarEvents());
  // Called before the early returns, as hooks must be, so it receives undefined until the events
  // are loaded.
  const view = useCalendarView(events.data);
  const manages = canManageCalendar(useAuth().user?.role);
  const open = useStableCallback((event: CalendarEvent) => navigation.navigate('CalendarEventDetail', { event }));

  // An error takes precedence over events that are already loaded.
  if (events.error) {
    const retry = () => void events.refetch();
    return <StateView tone="error" title={texts.loadError} message={getErrorMessage(events.error)} onRetry={retry} />;
  }
  if (!events.data) return <Loading />;
  // Looks at the scoped events, not the filtered ones. If a search or type matches nothing, the
  // controls have to stay visible so that the filter can be changed.
  if (view.scoped.length === 0) {
    // This state replaces the whole screen, including the floating button, so managers get a way
    // to the manage screen from here.
    const manage = { label: texts.manageCta, onPress: () => navigation.navigate('CalendarManage') };
    return <StateView title={texts.noEventsAll} action={manages ? manage : undefined} />;
  }
  // The controls and the month card are passed as the list's header. The month card is only
  // rendered in month mode, while the list is there in both modes and reads the mode from `view`.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <CalendarList
        query={events}
        view={view}
        header={
          <View style={styles.header}>
            <CalendarControls {...view} />
            {view.mode === 'month' && <MonthCard {...view} />}
          </View>
        }
        onOpen={open}
        contentStyle={manages && styles.roomForButton}
      />
      {manages && (
        <FloatingAction>
          <View style={styles.add}>
            <DButton
              label={m11Strings.nav.newEvent}
              icon="plus"
              block
              onPress={() => navigation.navigate('CalendarEventForm')}
            />
          </View>
        </FloatingAction>
      )}
    </Screen>
  );
}

/**
 * `roomForButton` leaves space below the last row, so that the floating button doesn't cover it.
 * It is applied only for roles that see the button.
 */
const styles = StyleSheet.create({
  header: { gap: 12, paddingBottom: 4 },
  roomForButton: { paddingBottom: 80 },
  add: { flex: 1 },
});
