/*
 * Shows the gate events of students or of staff, with filters and numbered pages. The filters and
 * the page live in the screen and go to useLog, which returns the query of the chosen scope; that
 * one query feeds the rows, the page count and the buttons. Changing a filter returns to the first
 * page, whereas turning a page keeps the filters and scrolls to the rows.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { BottomBar, Button, EmptyState, Screen } from '../../../ui';
import { LongList, type LongListHandle, usePager } from '../../../ui/lists';
import { EventFilters, type LogFilters } from '../parts/events/EventFilters';
import { EventRow, personOf } from '../parts/events/EventRow';
import { useEventRemoval } from '../parts/events/useEventRemoval';
import { PageButtons } from '../parts/PageButtons';
import { useDeviceChoices, useGateEvents, useStaffGateEvents } from '../queries';
import type { GateAdminRoutes } from '../routes';

const PAGE_SIZE = 20;

/** The log of gate events, for students and staff. */
export function GateEventsLogScreen() {
  const opened = useRoute<RouteProp<GateAdminRoutes, 'GateEventsLog'>>().params;
  // Starts with students. If the screen was opened without params, deviceId is undefined and the
  // events aren't limited to one device.
  const [filters, setFilters] = useState<LogFilters>({ scope: 'STUDENT', deviceId: opened?.deviceId });
  const [page, setPage] = useState(1);
  const log = useLog(filters, page);
  const { pageCount, total } = usePager({ query: log, page, setPage, pageSize: PAGE_SIZE });
  // Follows the scope, because student and staff events are kept in separate logs. removingId
  // marks the one row whose removal is under way.
  const { askToRemove, removingId } = useEventRemoval(filters.scope);
  // Administrators see the full log, from which nothing can be removed.
  const mayRemove = useAuth().user?.role !== 'ADMIN';

  const list = useRef<LongListHandle>(null);
  // The check looks at the page being left, since the next one hasn't been fetched yet. Without
  // any rows there is no row 0 to reveal.
  const turnTo = (next: number) => {
    setPage(next);
    // Scrolls past the filters, which nearly fill the screen, to the first row of the new page.
    if (log.data?.data.length) list.current?.reveal(0, 'top');
  };
  // Takes just the filters that changed and keeps the others.
  const change = (changed: Partial<LogFilters>) => {
    setFilters((others) => ({ ...others, ...changed }));
    // The old page may not exist under the new filters: 90 events make five pages, but 30 matches
    // make two. React applies both updates in one render, so the new filters aren't requested with
    // the old page number.
    setPage(1);
  };
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={log}
        data={log.data?.data ?? []}
        keyOf={({ id }) => id}
        ref={list}
        gap={8}
        header={<EventFilters filters={filters} onChange={change} deviceName={opened?.deviceName} />}
        renderItem={(event) => (
          <EventRow
            event={event}
            onRemove={mayRemove ? () => askToRemove(event, personOf(event)) : undefined}
            removing={event.id === removingId}
          />
        )}
        empty={
          filters.scope === 'STAFF' ? (
            <NoStaffEvents deviceId={filters.deviceId} deviceName={opened?.deviceName} />
          ) : (
            <EmptyState title="لا توجد أحداث" description="لا يوجد سجل بصمة مطابق لهذا الفلتر." />
          )
        }
      />
      <BottomBar>
        <PageButtons
          page={page}
          pageCount={pageCount}
          onChange={turnTo}
          total={total === undefined ? undefined : `${total} حدثاً`}
          disabled={log.isFetching}
        />
      </BottomBar>
    </Screen>
  );
}

/** Students and staff have separate logs. Only the visible one is fetched. */
function useLog({ scope, sectionId, teacher, deviceId, type, fromDate, toDate }: LogFilters, page: number) {
  const shared = { deviceId, type, fromDate, toDate, page, limit: PAGE_SIZE };
  // Both hooks run on every render, as hooks must, and the second argument decides which of them
  // fetches. The section is sent for students only and the teacher for staff only, so a value left
  // from the other scope has no effect.
  const ofStudents = useGateEvents({ ...shared, sectionId }, scope === 'STUDENT');
  const ofStaff = useStaffGateEvents({ ...shared, teacherId: teacher?.id }, scope === 'STAFF');
  return scope === 'STUDENT' ? ofStudents : ofStaff;
}

/** The usual reason is that nobody is linked yet, so it offers that action. */
function NoStaffEvents({ deviceId, deviceName }: { deviceId?: string; deviceName?: string }) {
  const navigation = useAppNavigation();
  // Undefined while the choices are loading, if no device is chosen or if the chosen one isn't
  // among them. The button needs just a device ID and a protocol that isn't SMART_CLIENT, so it
  // also appears while the device is still unknown.
  const device = useDeviceChoices().data?.data.find(({ id }) => id === deviceId);
  // Prefers the name from the loaded choices, then the one from the route, and last a general
  // word, so the button's label is complete in each case.
  const name = device?.name ?? deviceName ?? 'المحدَّد';
  return (
    <View style={styles.empty}>
      <EmptyState
        title="لا توجد أحداث للمعلّمين"
        description="لا يوجد سجل بصمة مطابق لهذا الفلتر. تأكّد من ربط المعلّمين بجهاز البصمة، ومن أن كلاً منهم سجّل بصمته على الجهاز فعلياً."
      />
      {deviceId && device?.protocol !== 'SMART_CLIENT' && (
        <Button
          label={`ربط معلّمين بجهاز «${name}»`}
          variant="secondary"
          onPress={() => openRoute(navigation, 'BulkLinkTeachers', { deviceId, deviceName: name })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1, gap: 12 },
});
