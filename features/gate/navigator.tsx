import { GradientHeaderForcedBack } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { gateHelp } from './help';
import type { GateAdminRoutes } from './routes';
import { AddGateDeviceScreen } from './screens/AddGateDeviceScreen';
import { EditGateDeviceScreen } from './screens/EditGateDeviceScreen';
import { GateDeviceDetailScreen } from './screens/GateDeviceDetailScreen';
import { GateDeviceListScreen } from './screens/GateDeviceListScreen';

type NotYet =
  'DeviceUserMap' | 'AddDeviceLink' | 'LinkStudent' | 'BulkLinkStudents' | 'BulkLinkTeachers' | 'GateEventsLog';

/** Where the administration keeps the devices at the gate and the people on them. */
export const GateDevicesAdminNavigator = stackOf<Omit<GateAdminRoutes, NotYet>>({
  GateDeviceList: {
    component: GateDeviceListScreen,
    title: 'أجهزة البوابة',
    help: gateHelp.GateDeviceList,
    options: { header: GradientHeaderForcedBack },
  },
  AddGateDevice: { component: AddGateDeviceScreen, title: 'إضافة جهاز بوابة', help: gateHelp.AddGateDevice },
  GateDeviceDetail: { component: GateDeviceDetailScreen, title: 'تفاصيل الجهاز', help: gateHelp.GateDeviceDetail },
  EditGateDevice: { component: EditGateDeviceScreen, title: 'تعديل الجهاز', help: gateHelp.EditGateDevice },
});
