/*
 * Previews the people linked to a device and leads to the pages for managing them. Devices with a
 * protocol other than ADMS get only a notice that linking isn't available. For ADMS devices, one
 * query feeds the total in the head, the short list and the link to the full list, while the entry
 * for adding a link doesn't depend on its result.
 */
import { StyleSheet, View } from 'react-native';

import { openRoute, useAppNavigation } from '../../../../core/navigation';
import { Card, EmptyState, font, KitBadge, LoadingLine, Text, theme } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { Loaded } from '../../../../ui/lists';
import { useFirstLinks } from '../../queries';
import type { GateDevice } from '../../records';
import { MappingRow } from '../MappingRow';
import { RowLink } from './RowLink';

/**
 * Also the threshold for the link to the full list: with 3 people everyone is visible and it is
 * left out, with 4 it appears as "(4)".
 */
const PREVIEW_COUNT = 3;

/** The first people linked to a device, with buttons for the full list and for linking more. */
export function DeviceLinks({ device }: { device: GateDevice }) {
  const navigation = useAppNavigation();
  // Called before the protocol is checked, because hooks must run in the same order on every
  // render, so they can't follow the early return.
  const links = useFirstLinks(device.id);
  const { ink, ink2, line } = theme();
  // Returns a handler instead of navigating at once, so it can be called while rendering. Both
  // routes receive the same device id and name.
  const open = (route: 'DeviceUserMap' | 'AddDeviceLink') => () =>
    openRoute(navigation, route, { deviceId: device.id, deviceName: device.name });

  // Has to stay below the hooks above.
  if (device.protocol !== 'ADMS') {
    return (
      <Card style={styles.notice}>
        <Ionicon name="information-circle-outline" size={20} color={ink2} />
        <Text style={[styles.noticeText, { color: ink2 }]}>
          ربط الـPIN متاح لأجهزة ADMS فقط — هذا جهاز Smart Client لا بصمة فيزيائية له.
        </Text>
      </Card>
    );
  }
  // The badge waits for data, so no total is shown before the links have loaded. The list is cut
  // to the preview length here, whatever number the query returns, and pressing a person opens the
  // full list, not a page of their own. The button for adding sits outside the loaded part and
  // therefore stays usable while the links are loading or have failed to load.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Text style={[styles.title, font(600, 'display'), { color: ink }]}>الأشخاص المرتبطون بالجهاز</Text>
          <Text style={[styles.subtitle, { color: ink2 }]}>طلاب وكادر — كل صفّ يحمل نوعه ورقمه.</Text>
        </View>
        {links.data && <KitBadge label={`${links.data.total} شخصاً`} tone="primary" />}
      </View>
      <Loaded query={links} waiting={<LoadingLine />}>
        {({ data, total }) => (
          <>
            {data.length === 0 && (
              <EmptyState
                title="لا يوجد ربط بعد"
                description="ابدأ بربط طالب واحد أو بتزويد شعبة كاملة من «إضافة ربط جديد» أدناه."
              />
            )}
            {data.slice(0, PREVIEW_COUNT).map((mapping, index) => (
              <View key={mapping.id} style={index > 0 && { borderTopWidth: 1, borderColor: line }}>
                <MappingRow mapping={mapping} onPress={open('DeviceUserMap')} plain />
              </View>
            ))}
            {total > PREVIEW_COUNT && (
              <RowLink
                icon="list-outline"
                label={`عرض كل الروابط وإدارتها (${total})`}
                onPress={open('DeviceUserMap')}
              />
            )}
          </>
        )}
      </Loaded>
      <RowLink icon="add-circle-outline" label="إضافة ربط جديد" tone="primary" onPress={open('AddDeviceLink')} />
    </Card>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  noticeText: { flex: 1, fontSize: 13.5 },
  card: { paddingBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingBottom: 8 },
  words: { flex: 1, gap: 2 },
  title: { fontSize: 15 },
  subtitle: { fontSize: 13 },
});
