import type { GateDevice } from './records';

type OfDevice = { deviceId: string; deviceName?: string };

/** The screens of the gate's administration and what each is opened with. */
export type GateAdminRoutes = {
  GateDeviceList: undefined;
  AddGateDevice: undefined;
  GateDeviceDetail: { device: GateDevice };
  EditGateDevice: { device: GateDevice };
  DeviceUserMap: OfDevice;
  AddDeviceLink: OfDevice;
  /** What is still missing is asked for there. */
  LinkStudent: (Partial<OfDevice> & { studentId?: string; studentName?: string }) | undefined;
  BulkLinkStudents: OfDevice;
  BulkLinkTeachers: OfDevice;
  GateEventsLog: Partial<OfDevice> | undefined;
};
