import type { GateDevice } from './records';

type OfDevice = { deviceId: string; deviceName?: string };

/** The screens for managing the gate, with their params. */
export type GateAdminRoutes = {
  GateDeviceList: undefined;
  AddGateDevice: undefined;
  GateDeviceDetail: { device: GateDevice };
  EditGateDevice: { device: GateDevice };
  DeviceUserMap: OfDevice;
  AddDeviceLink: OfDevice;
  /** The screen asks for whatever is missing. */
  LinkStudent: (Partial<OfDevice> & { studentId?: string; studentName?: string }) | undefined;
  BulkLinkStudents: OfDevice;
  BulkLinkTeachers: OfDevice;
  GateEventsLog: Partial<OfDevice> | undefined;
};

/** The screen that every role may have. */
export type GateHistoryRoutes = { GateScanHistory: { studentId?: string } | undefined };

declare module '../../core/navigation' {
  interface AllRoutes extends GateAdminRoutes, GateHistoryRoutes {}
}
