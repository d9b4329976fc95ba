/*
 * Lists the gate devices one page at a time and leads to a device's details or to the form for a
 * new one. The page number lives here: it selects what the query fetches, usePager works out the
 * page count from the result, and the buttons at the bottom set the next number.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import { BottomBar, Button, EmptyState, FontWell, KitBadge, ListRow, Screen } from '../../../ui';
import { LongList, usePager } from '../../../ui/lists';
import { ConnectionBadge } from '../parts/ConnectionBadge';
import { PageButtons } from '../parts/PageButtons';
import { useGateDevices } from '../queries';
import type { GateDevice } from '../records';
import type { GateAdminRoutes } from '../routes';
import { statusWords, wordFor } from '../words';

/**
 * Shared by the query and usePager, which must agree on it. With 20 on a page, 45 devices fill
 * three pages, the last with 5.
 */
const PAGE_SIZE = 20;

export function GateDeviceListScreen({ navigation }: NativeStackScreenProps<GateAdminRoutes, 'GateDeviceList'>) {
  const [page, setPage] = useState(1);
  const query = useGateDevices(page, PAGE_SIZE);
  // The total can be undefined, for which the buttons get no text instead of one with the word
  // "undefined" in it.
  const { pageCount, total } = usePager({ query, page, setPage, pageSize: PAGE_SIZE });
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={query}
        data={query.data?.data ?? []}
        keyOf={({ id }) => id}
        renderItem={(device) => (
          <DeviceRow device={device} onPress={() => navigation.navigate('GateDeviceDetail', { device })} />
        )}
        page={page}
        gap={10}
        empty={<EmptyState title="لا توجد أجهزة بوابة" description="ابدأ بإضافة أول جهاز بوابة." />}
      />
      <BottomBar>
        <Button label="＋ إضافة جهاز" variant="secondary" onPress={() => navigation.navigate('AddGateDevice')} />
        <PageButtons
          page={page}
          pageCount={pageCount}
          onChange={setPage}
          total={total === undefined ? undefined : `${total} جهاز`}
          disabled={query.isFetching}
        />
      </BottomBar>
    </Screen>
  );
}

/**
 * Shows two separate facts as badges: whether the device is connected and which status it has been
 * given. An ACTIVE device can thus be offline. Any status other than ACTIVE gets the neutral tone.
 */
function DeviceRow({ device, onPress }: { device: GateDevice; onPress: () => void }) {
  const { name, location, lastSyncAt, online, status } = device;
  // A device without a sync time gets words in place of a date. The subtitle built from this
  // starts with a right-to-left mark, so that a location in Latin letters, such as "Gate A",
  // doesn't turn the whole line left to right. A null or undefined location is replaced by words
  // as well.
  const lastSync = lastSyncAt ? formatDateTime(lastSyncAt) : 'لم تتم مزامنة بعد';
  return (
    <ListRow
      title={name}
      subtitle={`\u200f${location ?? 'بلا موقع محدد'} · آخر مزامنة: ${lastSync}`}
      subtitleLines={4}
      leading={<FontWell icon="finger-print" size={42} tone="primary" label={name} />}
      trailing={
        <View style={styles.badges}>
          <View>
            <ConnectionBadge online={online} />
          </View>
          <View>
            <KitBadge label={wordFor(statusWords, status)} tone={status === 'ACTIVE' ? 'success' : 'neutral'} />
          </View>
        </View>
      }
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  badges: { alignItems: 'flex-end', gap: 6 },
});
