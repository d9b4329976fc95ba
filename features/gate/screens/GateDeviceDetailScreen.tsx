/*
 * Shows one gate device with its state and links and, for an ADMS device, a comparison by PIN. The
 * comparison's state is held here because three places share it: the card in the header, the rows
 * of the list and the expand button in the footer.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { refetchShown } from '../../../core/refetchShown';
import { Button, Screen, SectionLabel } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { RECON_GROUPS } from '../comparison';
import { ComparisonCard } from '../parts/device/ComparisonCard';
import { DeviceLinks } from '../parts/device/DeviceLinks';
import { DeviceState } from '../parts/device/DeviceState';
import { PinRow } from '../parts/device/PinRow';
import { ExpandButton } from '../parts/device/ExpandButton';
import { useComparison } from '../parts/device/useComparison';
import { allOfDevice, useCurrentDevice } from '../queries';
import type { GateAdminRoutes } from '../routes';

export function GateDeviceDetailScreen({
  navigation,
  route,
}: NativeStackScreenProps<GateAdminRoutes, 'GateDeviceDetail'>) {
  // The route's device is the starting point, so there is something to draw at once. The list
  // therefore gets the device as its data and null as its error.
  const device = useCurrentDevice(route.params.device);
  // Other protocols get no comparison card, rows or expand button; the list then consists of its
  // header and footer.
  const isReader = device.protocol === 'ADMS';
  // Covers the same set of queries that a bulk change of the device's links refreshes.
  const refetch = () => refetchShown(...allOfDevice(device.id));
  // Called for every protocol, since hooks can't depend on a condition. For other devices its rows
  // are dropped below.
  const comparison = useComparison(device.id);
  // The group is part of each row's key, so PIN 7 in one group and PIN 7 in another are different
  // rows to the list.
  const { canExpand, group, isExpanded, rowCount, shownRows, toggle } = comparison;
  // The first and last rows are worked out from this array, not from rowCount. If 5 of 40 rows are
  // shown, the row with index 4 is the last one and ends the block.
  const rows = isReader ? shownRows : [];
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      {/* Virtualized, because a comparison can have a row for everyone in the school. */}
      <LongList
        query={{ data: device, error: null, refetch }}
        data={rows}
        keyOf={({ pin }) => `${group}-${pin}`}
        renderItem={(row, index) => (
          <PinRow {...row} tone={RECON_GROUPS[group].tone} isFirst={index === 0} isLast={index === rows.length - 1} />
        )}
        header={
          <>
            <DeviceState device={device} />
            <SectionLabel>روابط البصمة</SectionLabel>
            <DeviceLinks device={device} />
            {isReader && (
              <>
                <SectionLabel>مطابقة الجهاز</SectionLabel>
                <ComparisonCard deviceId={device.id} comparison={comparison} />
              </>
            )}
          </>
        }
        footer={
          <>
            {isReader && canExpand && (
              <ExpandButton
                label={isExpanded ? 'عرض أقل' : `عرض الكل (${rowCount})`}
                isOpen={isExpanded}
                onToggle={toggle}
              />
            )}
            <Button
              label="تعديل الجهاز"
              variant="secondary"
              onPress={() => navigation.navigate('EditGateDevice', { device })}
            />
          </>
        }
      />
    </Screen>
  );
}
