/*
 * Shows the gate events of one student, page by page. The outer screen first settles which student
 * is meant and shows an error if there is none; ScanHistory then loads the events and handles
 * paging and removal.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import { Screen, Text, theme, Well } from '../../../ui';
import { LongList, usePager } from '../../../ui/lists';
import { StateView, Surface } from '../../../ui/student';
import { useStudentGateEvents } from '../../students/familyQueries';
import { useResolvedStudentId } from '../../students/studentScope';
import { EventEnd } from '../parts/events/EventEnd';
import { useEventRemoval } from '../parts/events/useEventRemoval';
import { PageButtons } from '../parts/PageButtons';
import type { GateEvent } from '../records';
import type { GateHistoryRoutes } from '../routes';

/** One student's gate events, for the student and their guardians. */
export function GateScanHistoryScreen() {
  const { params } = useRoute<RouteProp<GateHistoryRoutes, 'GateScanHistory'>>();
  // The route may have no params, in which case the hook has to find the student without an ID
  // from here.
  const studentId = useResolvedStudentId(params?.studentId);
  // The rest is a separate component because its hooks need a student ID and can't be called after
  // an early return.
  if (studentId) return <ScanHistory studentId={studentId} />;
  return <StateView tone="error" title="حسابك غير مربوط بسجل طالب" message="راجع فريق الباك-إند لربط حسابك بسجلّك." />;
}

function ScanHistory({ studentId }: { studentId: string }) {
  const [page, setPage] = useState(1);
  const query = useStudentGateEvents(studentId, page);
  // The query above isn't given a page size, so this 20 must equal the number of events it
  // fetches. If they differed, the page count would be wrong: 41 events make three pages of 20.
  // The buttons are left out when there is just one page.
  const { pageCount } = usePager({ query, page, setPage, pageSize: 20 });
  // The scope is fixed, as the events listed here are those of a student.
  const { askToRemove, removingId } = useEventRemoval('STUDENT');
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={query}
        failureTitle="تعذّر تحميل سجل البصمة"
        data={query.data?.data ?? []}
        keyOf={({ id }) => id}
        page={page}
        gap={10}
        renderItem={(event) => (
          <ScanRow event={event} onRemove={() => askToRemove(event)} removing={event.id === removingId} />
        )}
        empty={<StateView title="لا يوجد سجل بصمة بعد" message="لم تُسجَّل أي بصمة دخول/خروج لهذا الطالب حتى الآن." />}
        footer={pageCount > 1 ? <PageButtons page={page} pageCount={pageCount} onChange={setPage} /> : null}
      />
    </Screen>
  );
}

interface ScanRowProps {
  event: GateEvent;
  onRemove: () => void;
  /**
   * True only for the row whose ID equals removingId, so the other rows don't appear busy.
   */
  removing: boolean;
}

/**
 * Leaves the right to remove and the look of the row's end to EventEnd; the row itself just passes
 * the callback and the busy state on.
 */
function ScanRow({ event, onRemove, removing }: ScanRowProps) {
  const { ink, ink2 } = theme();
  return (
    <Surface style={styles.row}>
      <Well icon="finger" size={34} />
      <View style={styles.body}>
        <Text style={[styles.device, { color: ink }]}>{event.gateDevice.name}</Text>
        <Text style={[styles.time, { color: ink2 }]}>{formatDateTime(event.timestamp)}</Text>
      </View>
      <EventEnd event={event} onRemove={onRemove} removing={removing} />
    </Surface>
  );
}

/**
 * The body takes the width left between the icon and the row's end, so a long device name wraps
 * inside it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  body: { flex: 1, minWidth: 0, gap: 2 },
  device: { fontSize: 15, fontWeight: '700' },
  time: { fontSize: 12 },
});
