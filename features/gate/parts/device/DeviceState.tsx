/*
 * Shows what is known about one gate device: a card with its name, connection, last sync and
 * storage, then a health section with event counts, the numbers that have no link, and a link to
 * the event log. A single health query feeds both cards. The first card renders at once from the
 * device record and fills in as health arrives, while the health section switches between error,
 * content and loading. The list of unlinked numbers has a query of its own, which starts when the
 * user expands it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../../core/dates';
import { getErrorMessage } from '../../../../core/http/errors';
import { openRoute, useAppNavigation } from '../../../../core/navigation';
import { ltr } from '../../../../core/text/arabic';
import {
  Card,
  ErrorView,
  font,
  FontWell,
  InfoRow,
  LoadingLine,
  MeterBar,
  SectionLabel,
  StatTile,
  Text,
  theme,
} from '../../../../ui';
import { Loaded } from '../../../../ui/lists';
import { useGateDeviceHealth, useUnmappedPins } from '../../queries';
import type { GateDevice, GateDeviceHealth } from '../../records';
import { protocolWords, wordFor } from '../../words';
import { ConnectionBadge } from '../ConnectionBadge';
import { softColors } from '../softColors';
import { RowLink } from './RowLink';
import { ExpandButton } from './ExpandButton';

/** The percentage from which the device's storage is marked as nearly full. */
const NEARLY_FULL = 90;

/** The device's properties and status. A component of its own, so that status updates re-render only this. */
export function DeviceState({ device }: { device: GateDevice }) {
  // The error is tested before the data, so a failed read shows the retry card even if earlier
  // health data is still held. The device card above doesn't look at the error and keeps showing
  // whatever health it was given.
  const { data: health, error, refetch } = useGateDeviceHealth(device.id);
  return (
    <>
      <DeviceCard device={device} health={health} />
      <SectionLabel>صحة الجهاز</SectionLabel>
      {error ? (
        <Card>
          <ErrorView message={getErrorMessage(error)} onRetry={() => void refetch()} />
        </Card>
      ) : health ? (
        <HealthCard device={device} health={health} />
      ) : (
        <LoadingLine />
      )}
    </>
  );
}

/**
 * Health is undefined until the query has data. Until then the connection badge and the storage
 * rows are left out, and the remaining rows rely on the device record alone.
 */
function DeviceCard({ device, health }: { device: GateDevice; health: GateDeviceHealth | undefined }) {
  const { ink, ink2 } = theme();
  const { name, location, protocol } = device;
  // Filtering drops an absent location or protocol word together with its separator, and if both
  // are absent the line isn't rendered. The right-to-left mark put before the text when it is
  // shown keeps the line's direction even if the location starts with Latin letters.
  const meta = [location, wordFor(protocolWords, protocol)].filter(Boolean).join(' · ');
  // The health reading wins over the device record. If neither has a time, the row says that no
  // sync has taken place yet.
  const lastSyncAt = health?.lastSyncAt ?? device.lastSyncAt;
  // Compared with null rather than tested for truth, so that 0% still gets its row and bar. With
  // 450 of 500 records and a percentage of 90, the row reads "450/500 (90%)" and the bar turns to
  // the danger tone, because the limit is inclusive; 89 keeps the primary tone.
  const percent = health?.capacityPercent;
  return (
    <Card>
      <View style={styles.head}>
        <FontWell icon="finger-print" size={46} tone="primary" label={name} />
        <View style={styles.words}>
          <Text style={[styles.name, font(600, 'display'), { color: ink }]} numberOfLines={1}>
            {name}
          </Text>
          {!!meta && (
            <Text style={[styles.small, { color: ink2 }]} numberOfLines={2}>
              {`\u200f${meta}`}
            </Text>
          )}
        </View>
        {health && <ConnectionBadge online={health.online} />}
      </View>
      <InfoRow
        label="آخر مزامنة"
        value={lastSyncAt ? formatDateTime(lastSyncAt) : 'لم تتم مزامنة بعد'}
        last={percent == null}
      />
      {health && percent != null && (
        <>
          <InfoRow
            label="سعة التسجيل"
            value={ltr(`${health.storedRecords}/${health.recordCapacity ?? '—'} (${percent}%)`)}
            last
          />
          <MeterBar pct={percent} tone={percent >= NEARLY_FULL ? 'danger' : 'primary'} />
        </>
      )}
    </Card>
  );
}

/**
 * Needs loaded health, which the parent ensures. The expand button and the list under it exist
 * only while the unmapped count is above zero.
 */
function HealthCard({ device, health }: { device: GateDevice; health: GateDeviceHealth }) {
  const navigation = useAppNavigation();
  // Starts closed, which keeps UnmappedPins unmounted and its query unsent until somebody asks for
  // the numbers.
  const [arePinsShown, showPins] = useState(false);
  const { id: deviceId, name: deviceName } = device;
  return (
    <Card style={styles.card}>
      <View style={styles.tiles}>
        <StatTile label="أحداث اليوم" value={health.todayEventCount} />
        <StatTile label="قيد المعالجة" value={health.pendingRawEvents} />
        <StatTile label="أرقام بلا ربط" value={health.unmappedPinCount} />
      </View>
      {health.unmappedPinCount > 0 && (
        <>
          <ExpandButton
            label={arePinsShown ? 'إخفاء الأرقام غير المربوطة' : 'اعرض الأرقام غير المربوطة'}
            isOpen={arePinsShown}
            onToggle={() => showPins(!arePinsShown)}
            tone="danger"
          />
          {arePinsShown && <UnmappedPins deviceId={deviceId} />}
        </>
      )}
      <RowLink
        icon="receipt-outline"
        label="عرض كل أحداث البصمة"
        onPress={() => openRoute(navigation, 'GateEventsLog', { deviceId, deviceName })}
      />
    </Card>
  );
}

/**
 * Loaded chooses between the waiting line, the empty note and the tags. Each number is also its
 * React key, so the query has to deliver them without duplicates.
 */
function UnmappedPins({ deviceId }: { deviceId: string }) {
  // The text colour is taken out here because the remaining colours are spread as a style onto the
  // tag's box.
  const { ink, ...box } = softColors('danger');
  const note = [styles.small, { color: theme().ink2 }];
  return (
    <View style={styles.pins}>
      <Text style={note}>أرقام ظهرت في أحداث بصمة على هذا الجهاز دون سجل ربط — بصماتها لا تُحتسب حضوراً.</Text>
      <Loaded
        query={useUnmappedPins(deviceId)}
        waiting={<LoadingLine text="جارٍ تحميل الأرقام…" />}
        empty={<Text style={note}>لا أرقام بلا ربط الآن.</Text>}
      >
        {(pins) => (
          <View style={styles.tags}>
            {pins.map((pin) => (
              <View key={pin} style={[styles.pin, box]}>
                <Text style={[styles.pinText, { color: ink }]}>{pin}</Text>
              </View>
            ))}
          </View>
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 17 },
  small: { fontSize: 13 },
  card: { gap: 10, paddingBottom: 4 },
  tiles: { flexDirection: 'row', gap: 8 },
  pins: { gap: 10, paddingBottom: 8 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  pin: { paddingHorizontal: 10, paddingVertical: 3, borderWidth: 1, borderRadius: 8 },
  pinText: { fontSize: 13, fontWeight: '700' },
});
