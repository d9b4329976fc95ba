import { GradientHeaderForcedBack } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { gateHelp } from './help';
import type { GateAdminRoutes } from './routes';
import { AddDeviceLinkScreen } from './screens/AddDeviceLinkScreen';
import { AddGateDeviceScreen } from './screens/AddGateDeviceScreen';
import { BulkLinkStudentsScreen } from './screens/BulkLinkStudentsScreen';
import { BulkLinkTeachersScreen } from './screens/BulkLinkTeachersScreen';
import { EditGateDeviceScreen } from './screens/EditGateDeviceScreen';
import { GateDeviceDetailScreen } from './screens/GateDeviceDetailScreen';
import { GateDeviceListScreen } from './screens/GateDeviceListScreen';
import { LinkStudentScreen } from './screens/LinkStudentScreen';

type NotYet = 'DeviceUserMap' | 'GateEventsLog';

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
  AddDeviceLink: { component: AddDeviceLinkScreen, title: 'إضافة ربط جديد', help: gateHelp.AddDeviceLink },
  LinkStudent: { component: LinkStudentScreen, title: 'ربط طالب ببصمة', help: gateHelp.LinkStudent },
  BulkLinkStudents: {
    component: BulkLinkStudentsScreen,
    title: 'تزويد جماعي لشعبة',
    help: gateHelp.BulkLinkStudents,
  },
  BulkLinkTeachers: {
    component: BulkLinkTeachersScreen,
    title: 'ربط معلّمين ببصمة',
    help: gateHelp.BulkLinkTeachers,
  },
});
