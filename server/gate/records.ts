import type { GateDevice, GateSubject } from '../../features/gate/records';
import { Collection } from '../collection';

export type GateDeviceRecord = Required<Omit<GateDevice, 'online'>> & {
  /** The hash of the API key. The key itself isn't stored. */
  keyHash: string | null;
  /** When it comes online; null while it is offline. */
  onlineFrom: string | null;
  /** The last planned fetch that has commands, and how many. */
  lastFetch: { at: number; commands: number };
  /** When comparisons were requested, and when the device answers; null if it never does. */
  comparisons: { askedAt: string; answersAt: string | null }[];
};

export type GateLinkRecord = {
  id: string;
  deviceId: string;
  pin: string;
  subjectType: GateSubject;
  subjectId: string;
  isActive: boolean;
};

/** A person's data on the device itself. It remains there when an enabled link is deleted. */
export type GateIdentityRecord = {
  /** Made of the device's id and the number. */
  id: string;
  deviceId: string;
  pin: string;
  name: string;
  knownFrom: string | null;
  goneFrom: string | null;
  fingerFrom: string | null;
};

export const gateRecords = () => ({
  gateDevices: new Collection<GateDeviceRecord>('gate-device', 'جهاز البوابة غير موجود'),
  gateLinks: new Collection<GateLinkRecord>('gate-link', 'الربط غير موجود'),
  gateIdentities: new Collection<GateIdentityRecord>('gate-identity'),
  /** The owners of all numbers ever assigned. The ids are the numbers, which are never reused. */
  gatePins: new Collection<{ id: string; personId: string | null }>('pin'),
  /** Readings that an account has hidden in its own log. The ids are made of both. */
  hiddenReadings: new Collection<{ id: string; accountId: string }>('hidden-reading'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof gateRecords> {}
}
