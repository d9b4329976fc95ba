import type { YmdDate } from '../../core/dates';
import type { StudentGateEvent } from '../students/records';

/** `ADMS` is a reader of fingerprints that fetches its commands; a smart client has no finger to read. */
export type GateProtocol = 'SMART_CLIENT' | 'ADMS';
export type GateDirection = 'IN' | 'OUT' | 'AUTO';
export type GateSubject = 'STUDENT' | 'STAFF';

export type GateDevice = {
  id: string;
  name: string;
  location: string | null;
  protocol: GateProtocol;
  serialNumber: string | null;
  defaultDirection: GateDirection;
  /** Whole hours. */
  timezoneOffset: number | null;
  recordCapacity: number | null;
  status: 'ACTIVE' | 'INACTIVE';
  online: boolean;
  lastSyncAt: string | null;
};

/** The whole record: what is left out counts as cleared. */
export type GateDevicePayload = Pick<GateDevice, 'name' | 'protocol' | 'defaultDirection'> & {
  location?: string;
  serialNumber?: string;
  timezoneOffset?: number;
  recordCapacity?: number;
};

/** The server tells the key this once and keeps no copy of it. */
export type CreatedGateDevice = GateDevice & { apiKey: string };

export type GateDeviceHealth = {
  online: boolean;
  lastSyncAt: string | null;
  capacityPercent: number | null;
  storedRecords: number;
  recordCapacity: number | null;
  todayEventCount: number;
  pendingRawEvents: number;
  unmappedPinCount: number;
};

/** One person linked to one device. */
export type DeviceUserMapping = {
  id: string;
  devicePin: string;
  subjectType: GateSubject;
  /** A student's id, or the account's of someone who works here. */
  subjectId: string;
  displayName: string | null;
  /** 0 until the person has put a finger on the device. */
  enrolledFingers: number;
  isActive: boolean;
};

/** In how many seconds the device has fetched its commands; null as long as it is cut off. */
type Estimate = number | null;

export type ProvisionRequest = { subjectType: GateSubject; subjectIds: string[] };

export type ProvisionResult = {
  provisioned: number;
  skippedAlreadyMapped: number;
  notFound: string[];
  provisionedDetails: { subjectId: string; name: string; devicePin: string }[];
  estimatedSecondsToDrain: Estimate;
  pollDelaySeconds: number;
};

export type BulkUserMapUpdateResult = {
  changed: number;
  skippedNoChange: number;
  notFound: string[];
  estimatedSecondsUntilApplied: Estimate;
};

export type BulkUserMapDeleteResult = {
  deleted: number;
  notFound: string[];
  /** How many of the deleted were enabled: the device still knows them. */
  stillActive: number;
};

export type ReconcileRequestResult = { estimatedSecondsUntilPulled: Estimate };

/** The lists are missing only while the device has never been asked. */
export type ReconciliationReport = {
  status: 'OK' | 'NO_QUERY_YET' | 'PENDING';
  queriedAt: string | null;
  message: string | null;
  matched?: { devicePin: string; deviceName: string | null; enrolledFingers: number }[];
  mappedNotOnDevice?: { devicePin: string; isActive: boolean }[];
  onDeviceNotMapped?: { devicePin: string; deviceName: string | null }[];
};

export type GateEvent = StudentGateEvent & {
  student?: { fullName: string } | null;
  teacher?: { fullName: string };
};

type EventFilter = {
  deviceId?: string;
  type?: GateEvent['type'];
  fromDate?: YmdDate;
  toDate?: YmdDate;
  page: number;
  limit: number;
};
export type GateEventFilter = EventFilter & { sectionId?: string };
export type StaffGateEventFilter = EventFilter & { teacherId?: string };

export type FingerprintRemovalResult = { message: string; devicesNotified: number };
