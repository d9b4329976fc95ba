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

/** Takes in what a device has read: it counts for whom an enabled link there names. */
export function readFinger(institute: Institute, { deviceId, pin, at, type }: Reading): PunchRecord {
  const { defaultDirection } = institute.gateDevices.get(deviceId);
  const link = institute.gateLinks.where('deviceId', deviceId).find((other) => other.pin === pin && other.isActive);
  const who = link ? { personId: link.subjectId } : { personId: null, pin };
  return addPunch(institute, { ...who, at, deviceId, type: type ?? directionOf(institute, defaultDirection, who, at) });
}

/** Without a direction of its own, a device takes a day's readings of one person for coming and going in turn. */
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
