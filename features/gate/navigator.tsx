import { GradientHeaderForcedBack } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { gateHelp } from './help';
import type { GateAdminRoutes } from './routes';
import { AddDeviceLinkScreen } from './screens/AddDeviceLinkScreen';
import { AddGateDeviceScreen } from './screens/AddGateDeviceScreen';
import { BulkLinkStudentsScreen } from './screens/BulkLinkStudentsScreen';
import { BulkLinkTeachersScreen } from './screens/BulkLinkTeachersScreen';
import { DeviceUserMapScreen } from './screens/DeviceUserMapScreen';
import { EditGateDeviceScreen } from './screens/EditGateDeviceScreen';
import { GateDeviceDetailScreen } from './screens/GateDeviceDetailScreen';
import { GateDeviceListScreen } from './screens/GateDeviceListScreen';
import { GateEventsLogScreen } from './screens/GateEventsLogScreen';
import { LinkStudentScreen } from './screens/LinkStudentScreen';

/** The administration of gate devices and the people linked to them. */
export const GateDevicesAdminNavigator = stackOf<GateAdminRoutes>({
  GateDeviceList: {
    component: GateDeviceListScreen,
    title: 'أجهزة البوابة',
    help: gateHelp.GateDeviceList,
    options: { header: GradientHeaderForcedBack },
  },
  AddGateDevice: { component: AddGateDeviceScreen, title: 'إضافة جهاز بوابة', help: gateHelp.AddGateDevice },
  GateDeviceDetail: { component: GateDeviceDetailScreen, title: 'تفاصيل الجهاز', help: gateHelp.GateDeviceDetail },
  EditGateDevice: { component: EditGateDeviceScreen, title: 'تعديل الجهاز', help: gateHelp.EditGateDevice },
  DeviceUserMap: { component: DeviceUserMapScreen, title: 'روابط البصمة', help: gateHelp.DeviceUserMap },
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
  GateEventsLog: { component: GateEventsLogScreen, title: 'سجل أحداث البوابة', help: gateHelp.GateEventsLog },
});
