import type { YmdDate } from '../../core/dates';
import type { StudentGateEvent } from '../students/records';

/** `ADMS` devices read fingerprints and poll the server for commands. Smart clients don't read fingerprints. */
export type GateProtocol = 'SMART_CLIENT' | 'ADMS';
export type GateDirection = 'IN' | 'OUT' | 'AUTO';
export type GateSubject = 'STUDENT' | 'STAFF';

export type GateDevice = {
  id: string;
  name: string;
  location?: string | null;
  protocol: GateProtocol;
  serialNumber?: string | null;
  defaultDirection: GateDirection;
  /** Whole hours from UTC. */
  timezoneOffset?: number | null;
  recordCapacity?: number | null;
  status: 'ACTIVE' | 'INACTIVE';
  online: boolean;
  lastSyncAt?: string | null;
};

/** Replaces the whole record: missing fields are cleared. */
export type GateDevicePayload = Pick<GateDevice, 'name' | 'protocol' | 'defaultDirection'> & {
  location?: string;
  serialNumber?: string;
  timezoneOffset?: number;
  recordCapacity?: number;
};

/** The server returns the key only in this reply and doesn't store it. */
export type CreatedGateDevice = GateDevice & { apiKey: string };

export type GateDeviceHealth = {
  online: boolean;
  lastSyncAt?: string | null;
  capacityPercent?: number | null;
  storedRecords: number;
  recordCapacity?: number | null;
  todayEventCount: number;
  pendingRawEvents: number;
  unmappedPinCount: number;
};

export type DeviceUserMapping = {
  id: string;
  devicePin: string;
  subjectType: GateSubject;
  /** The id of a student, or the user id of a staff member. */
  subjectId: string;
  displayName?: string | null;
  /** 0 until the person has registered a finger on the device. */
  enrolledFingers: number;
  isActive: boolean;
};

/** Seconds until the device will have fetched its commands; null while it is offline. */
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
  /** How many of the deleted links were enabled. The device still accepts these people. */
  stillActive: number;
};

export type ReconcileRequestResult = { estimatedSecondsUntilPulled: Estimate };

/** The lists are missing only if the device has never been asked. */
export type ReconciliationReport = {
  status: 'OK' | 'NO_QUERY_YET' | 'PENDING';
  queriedAt?: string | null;
  message?: string | null;
  matched?: { devicePin: string; deviceName?: string | null; enrolledFingers: number }[] | null;
  mappedNotOnDevice?: { devicePin: string; isActive: boolean }[] | null;
  onDeviceNotMapped?: { devicePin: string; deviceName?: string | null }[] | null;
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
