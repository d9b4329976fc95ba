import type { Institute } from '../institute';
import type { GateDeviceRecord, GateIdentityRecord } from './records';

// Simulates gate devices without timers: their state is computed from the clock when it is read.

export const POLL_SECONDS = 10;
const POLL_MS = POLL_SECONDS * 1000;
const COMMANDS_A_FETCH = 20;
const MINUTE_MS = 60_000;

const later = (moment: string, ms: number) => new Date(Date.parse(moment) + ms).toISOString();

export const comesOnline = ({ clock }: Institute) => later(clock.now().toISOString(), MINUTE_MS);

export const identityId = (deviceId: string, pin: string) => `${deviceId}/${pin}`;

export const isOnline = ({ clock }: Institute, { onlineFrom }: GateDeviceRecord) =>
  !!onlineFrom && onlineFrom <= clock.now().toISOString();

export function lastSyncOf(institute: Institute, device: GateDeviceRecord): string | null {
  if (!isOnline(institute, device)) return device.lastSyncAt;
  const fetched = Math.floor(institute.clock.now().getTime() / POLL_MS) * POLL_MS;
  return new Date(Math.max(fetched, Date.parse(device.onlineFrom!))).toISOString();
}

/** Queues a command. Returns when the device will fetch it, or null if the device is offline. */
export function queueCommand({ clock, gateDevices }: Institute, deviceId: string): string | null {
  const { lastFetch, onlineFrom } = gateDevices.get(deviceId);
  if (!onlineFrom) return null;
  const from = Math.max(clock.now().getTime(), Date.parse(onlineFrom));
  const next = (Math.floor(from / POLL_MS) + 1) * POLL_MS;
  let { at, commands } = lastFetch;
  if (at < next) [at, commands] = [next, 0];
  else if (commands === COMMANDS_A_FETCH) [at, commands] = [at + POLL_MS, 0];
  gateDevices.change(deviceId, { lastFetch: { at, commands: commands + 1 } });
  return new Date(at).toISOString();
}

/** How long the device takes to fetch so many commands; null if it is offline. */
export function secondsFor({ gateDevices }: Institute, deviceId: string, commands: number): number | null {
  if (commands > 0 && !gateDevices.get(deviceId).onlineFrom) return null;
  return Math.ceil(commands / COMMANDS_A_FETCH) * POLL_SECONDS;
}

/** The same for commands that were just queued, including the wait for those queued before. */
export function secondsToFetch(institute: Institute, deviceId: string, commands: number): number | null {
  const { clock, gateDevices } = institute;
  const alone = secondsFor(institute, deviceId, commands);
  return alone && Math.ceil((gateDevices.get(deviceId).lastFetch.at - clock.now().getTime()) / 1000);
}

export const isOnDevice = ({ knownFrom, goneFrom }: GateIdentityRecord, moment: string) =>
  !!knownFrom && knownFrom <= moment && !(goneFrom && goneFrom <= moment);

/** Also for a person who was removed from the device: the fingerprint returns with the person. */
export const fingersOf = ({ fingerFrom, goneFrom }: GateIdentityRecord, moment: string) =>
  fingerFrom && fingerFrom <= moment && !(goneFrom && goneFrom <= fingerFrom) ? 1 : 0;

/** Sends a person to the device. The fingerprint is enrolled a minute later. */
export function addToDevice(institute: Institute, deviceId: string, pin: string, name: string): void {
  const { clock, gateIdentities } = institute;
  const now = clock.now().toISOString();
  const id = identityId(deviceId, pin);
  const before = gateIdentities.find(id);
  const knownFrom = queueCommand(institute, deviceId);
  if (before && isOnDevice(before, now)) {
    gateIdentities.change(id, { goneFrom: null });
    return;
  }
  const fingerFrom = before && fingersOf(before, now) ? before.fingerFrom : knownFrom && later(knownFrom, MINUTE_MS);
  const identity = { deviceId, pin, name, knownFrom, goneFrom: null, fingerFrom };
  if (before) gateIdentities.change(id, identity);
  else gateIdentities.add({ id, ...identity });
}

/** Removes a person from the device. */
export function removeFromDevice(institute: Institute, deviceId: string, pin: string): void {
  institute.gateIdentities.change(identityId(deviceId, pin), { goneFrom: queueCommand(institute, deviceId) });
}
