import type { GateDevice, GateSubject } from '../../features/gate/records';
import { Collection } from '../collection';

export type GateDeviceRecord = Omit<GateDevice, 'online'> & {
  /** Of the key that the device signs in with; the key itself is kept nowhere. */
  keyHash: string | null;
  /** Null while it is cut off. */
  onlineFrom: string | null;
  /** The last of its fetches that has commands to bring, and how many. */
  lastFetch: { at: number; commands: number };
  /** When it was asked whom it knows, and when it answers: null if it never does. */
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

/** What a device itself holds of a person. It outlives a link that is deleted while enabled. */
export type GateIdentityRecord = {
  /** Of the device and the number. */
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
  /** By the numbers ever given, whose they are; a number is never given again. */
  gatePins: new Collection<{ id: string; personId: string | null }>('pin'),
  /** By account and reading, what somebody took out of the own logs. */
  hiddenReadings: new Collection<{ id: string; accountId: string }>('hidden-reading'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof gateRecords> {}
}
