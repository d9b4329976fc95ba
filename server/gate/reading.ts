import { ymdOf } from '../../core/dates';
import { addPunch } from '../attendance/readings';
import type { PunchRecord } from '../attendance/records';
import type { Institute } from '../institute';

interface Reading {
  deviceId: string;
  pin: string;
  at: string;
  type?: PunchRecord['type'];
}

/** Stores a reading. It counts for the person who has an enabled link on the device. */
export function readFinger(institute: Institute, { deviceId, pin, at, type }: Reading): PunchRecord {
  const { defaultDirection } = institute.gateDevices.get(deviceId);
  const link = institute.gateLinks.where('deviceId', deviceId).find((other) => other.pin === pin && other.isActive);
  const who = link ? { personId: link.subjectId } : { personId: null, pin };
  return addPunch(institute, { ...who, at, deviceId, type: type ?? directionOf(institute, defaultDirection, who, at) });
}

/** On a device without a fixed direction, a person's readings of a day are entries and exits in turn. */
function directionOf(
  { punches }: Institute,
  direction: 'IN' | 'OUT' | 'AUTO',
  { personId, pin }: Pick<PunchRecord, 'personId' | 'pin'>,
  at: string,
): PunchRecord['type'] {
  if (direction !== 'AUTO') return direction === 'IN' ? 'CHECK_IN' : 'CHECK_OUT';
  const earlier = punches
    .where('personId', personId)
    .filter((punch) => punch.pin === pin && punch.date === ymdOf(new Date(at)) && punch.at < at);
  return earlier.length % 2 === 0 ? 'CHECK_IN' : 'CHECK_OUT';
}
