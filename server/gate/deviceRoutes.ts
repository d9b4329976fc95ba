/*
 * Manages gate devices and compares the people stored on a fingerprint reader with the links kept
 * here. Device requests check the serial number, change the record and audit the shown form, which
 * leaves out the key hash. A comparison takes two requests: the first queues a command and stores
 * when its answer is due, the second works out the report once the clock has passed that time.
 * Nothing runs in between, as the state of a device is derived from stored times.
 */
import { createHash, randomBytes } from 'node:crypto';
import { z } from 'zod';
import type {
  CreatedGateDevice,
  GateDevice,
  GateDeviceHealth,
  ReconciliationReport,
} from '../../features/gate/records';
import type { Api } from '../api';
import { withoutFuture } from '../attendance/readings';
import { audit } from '../audit';
import { office } from '../caller';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { conflict, invalid } from '../refusal';
import type { GateDeviceRecord } from './records';
import { pinOf } from './people';
import {
  comesOnline,
  fingersOf,
  identityId,
  isOnDevice,
  isOnline,
  lastSyncOf,
  queueCommand,
  secondsToFetch,
} from './simulation';

export const GATE_MODULE = 'أجهزة البوابة';

/**
 * Missing, null and blank text all become null, so the record has one form of "nothing".
 */
const optionalText = z
  .string()
  .trim()
  .max(100, 'النص أطول من 100 حرف')
  .nullish()
  .transform((text) => text || null);
/**
 * Creating and updating share this body. An update therefore replaces the whole set of fields, and
 * an omitted one falls back to null or its default instead of keeping its value.
 */
const deviceBody = z.object({
  name: z.string().min(1, 'اسم الجهاز إلزامي').max(100, 'الاسم أطول من 100 حرف'),
  location: optionalText,
  protocol: z.enum(['SMART_CLIENT', 'ADMS']),
  serialNumber: optionalText,
  defaultDirection: z.enum(['IN', 'OUT', 'AUTO']).default('AUTO'),
  timezoneOffset: z
    .int()
    .min(-12, 'فرق التوقيت بين -12 و14 ساعة')
    .max(14, 'فرق التوقيت بين -12 و14 ساعة')
    .nullable()
    .default(null),
  recordCapacity: z.int().min(0).max(10_000_000, 'سعة التسجيل أكبر من الممكن').nullable().default(null),
});

export function gateDeviceRoutes(api: Api): void {
  api.get('/gate-devices', { for: office, query: pageQuery }, ({ institute }, { query }) =>
    pageOf(institute.gateDevices.all(), query, (device) => shownDevice(institute, device)),
  );

  api.post('/gate-devices', { for: office, body: deviceBody }, (caller, { body, reply }): CreatedGateDevice => {
    const { institute } = caller;
    checkSerialNumber(institute, body);
    // 24 random bytes make 48 hexadecimal digits. The record keeps only their hash, so this answer
    // is the one place where the key can be read.
    const apiKey = randomBytes(24).toString('hex');
    const device = institute.gateDevices.add({
      ...body,
      status: 'ACTIVE',
      lastSyncAt: null,
      keyHash: createHash('sha256').update(apiKey).digest('hex'),
      // A smart client is offline until somebody enters its key.
      onlineFrom: body.protocol === 'ADMS' ? comesOnline(institute) : null,
      lastFetch: { at: 0, commands: 0 },
      comparisons: [],
    });
    // The audit gets this form and not the stored record, which keeps the key and its hash out of
    // the log.
    const shown = shownDevice(institute, device);
    audit(caller, GATE_MODULE, 'إضافة', { after: shown });
    reply.code(201);
    return { ...shown, apiKey };
  });

  api.patch('/gate-devices/:id', { for: office, body: deviceBody }, (caller, { id, body }) => {
    const { institute } = caller;
    // Taken before the change, as the audit needs the old values.
    const before = shownDevice(institute, institute.gateDevices.get(id));
    // The device's own id is passed so that keeping its serial number is not taken for a
    // duplicate.
    checkSerialNumber(institute, body, id);
    const after = shownDevice(institute, institute.gateDevices.change(id, body));
    audit(caller, GATE_MODULE, 'تعديل', { before, after });
    return after;
  });

  api.get('/gate-devices/:id/health', { for: office }, ({ institute }, { id }): GateDeviceHealth => {
    const device = institute.gateDevices.get(id);
    const readings = withoutFuture(institute, institute.punches.where('deviceId', id));
    const today = institute.clock.today();
    const { recordCapacity } = device;
    // With 250 readings and a capacity of 500 the device is 50 percent full. A capacity of null or
    // 0 gives null, which also avoids dividing by zero.
    return {
      online: isOnline(institute, device),
      lastSyncAt: lastSyncOf(institute, device),
      capacityPercent: recordCapacity ? Math.round((readings.length / recordCapacity) * 100) : null,
      storedRecords: readings.length,
      recordCapacity,
      todayEventCount: readings.filter(({ date }) => date === today).length,
      pendingRawEvents: 0,
      unmappedPinCount: unmappedPins(institute, id).length,
    };
  });

  // The id goes through the devices first, because the links and readings are merely filtered by
  // it and never look at the device.
  api.get('/gate-devices/:id/unmapped-pins', { for: office }, ({ institute }, { id }) =>
    unmappedPins(institute, institute.gateDevices.get(id).id),
  );
}

export function gateComparisonRoutes(api: Api): void {
  api.post('/gate-devices/:id/reconcile', { for: office }, (caller, { id }) => {
    const { clock, gateDevices } = caller.institute;
    requireReader(gateDevices.get(id));
    // The answer's time is fixed when the command is queued. It can be empty, and such a
    // comparison stays unanswered.
    const comparison = { askedAt: clock.now().toISOString(), answersAt: queueCommand(caller.institute, id) };
    const { comparisons, name } = gateDevices.get(id);
    // Added to the earlier ones, not put in their place, so the last answered comparison can still
    // be shown while this one is waiting.
    gateDevices.change(id, { comparisons: [...comparisons, comparison] });
    audit(caller, GATE_MODULE, 'مطابقة', { details: { name } });
    return { estimatedSecondsUntilPulled: secondsToFetch(caller.institute, id, 1) };
  });

  api.get('/gate-devices/:id/reconciliation', { for: office }, ({ institute }, { id }) =>
    comparisonOf(institute, institute.gateDevices.get(id)),
  );
}

export function requireReader({ protocol }: GateDeviceRecord): void {
  if (protocol !== 'ADMS') throw conflict('هذا الجهاز ليس قارئ بصمة');
}

/**
 * Names each field to show instead of spreading the record, so the key hash and the fields of the
 * simulation stay inside. The online state and the last sync are worked out at the moment of
 * asking.
 */
function shownDevice(institute: Institute, device: GateDeviceRecord): GateDevice {
  const { id, name, location, protocol, serialNumber, defaultDirection, timezoneOffset, recordCapacity, status } =
    device;
  return {
    ...{ id, name, location, protocol, serialNumber, defaultDirection, timezoneOffset, recordCapacity, status },
    online: isOnline(institute, device),
    lastSyncAt: lastSyncOf(institute, device),
  };
}

function checkSerialNumber(
  { gateDevices }: Institute,
  { protocol, serialNumber }: z.output<typeof deviceBody>,
  ownId?: string,
): void {
  // An ADMS reader must have a serial number, while a smart client may do without. Several clients
  // can lack one, as the check for duplicates is skipped for them.
  if (!serialNumber) {
    if (protocol === 'ADMS') throw invalid('الرقم التسلسلي إلزامي لجهاز ADMS');
    return;
  }
  const isTaken = gateDevices.where('serialNumber', serialNumber).some(({ id }) => id !== ownId);
  if (isTaken) throw conflict('يوجد جهاز بهذا الرقم التسلسلي');
}

/** Numbers that the device has read, but no link on it contains. */
function unmappedPins(institute: Institute, deviceId: string): string[] {
  const linked = new Set(institute.gateLinks.where('deviceId', deviceId).map(({ pin }) => pin));
  const readings = withoutFuture(institute, institute.punches.where('deviceId', deviceId));
  // Readings can carry a person besides or instead of a number. Both ways lead into one set, so a
  // number found twice is listed once.
  const people = new Set(readings.map(({ personId }) => personId));
  const pins = new Set(readings.map(({ pin }) => pin));
  for (const personId of people) if (personId) pins.add(pinOf(institute, personId));
  // A reading without a number puts undefined into the set, which is dropped here.
  return [...pins].filter((pin) => pin !== undefined && !linked.has(pin)) as string[];
}

function comparisonOf(institute: Institute, { id, comparisons }: GateDeviceRecord): ReconciliationReport {
  // Times in this ISO form sort as text in the order of time, so they can be compared without
  // parsing.
  const now = institute.clock.now().toISOString();
  // The latest answered comparison wins over a newer one that is still waiting.
  const answered = comparisons.findLast(({ answersAt }) => answersAt && answersAt <= now);
  if (!comparisons.length) {
    return { status: 'NO_QUERY_YET', queriedAt: null, message: 'لم تُطلب مطابقة هذا الجهاز بعد.' };
  }
  // Reached only when comparisons exist but none is answered, so the last one is there to take the
  // time from.
  if (!answered) {
    const queriedAt = comparisons.at(-1)!.askedAt;
    const message = 'لم يُجب الجهاز بعد.';
    return { status: 'PENDING', queriedAt, message, matched: [], mappedNotOnDevice: [], onDeviceNotMapped: [] };
  }
  const links = institute.gateLinks.where('deviceId', id);
  const linked = new Set(links.map(({ pin }) => pin));
  // People are taken as the device held them when it answered, whereas the links are the present
  // ones. A link changed after the answer can therefore show up as a difference.
  const held = institute.gateIdentities
    .where('deviceId', id)
    .filter((identity) => isOnDevice(identity, answered.answersAt!));
  // These ids are built from device and number, which is why links are looked up through
  // identityId below.
  const heldIds = new Set(held.map((identity) => identity.id));
  const shown = ({ pin, name }: { pin: string; name: string }) => ({ devicePin: pin, deviceName: name || null });
  // Splits the numbers three ways. If the device holds 5 and 7 and the links contain 5 and 9, then
  // 5 is matched, 9 is mapped but not on the device, and 7 is on the device but not mapped.
  return {
    status: 'OK',
    queriedAt: answered.askedAt,
    message: null,
    matched: held
      .filter(({ pin }) => linked.has(pin))
      .map((identity) => ({ ...shown(identity), enrolledFingers: fingersOf(identity, answered.answersAt!) })),
    mappedNotOnDevice: links
      .filter(({ pin }) => !heldIds.has(identityId(id, pin)))
      .map(({ pin, isActive }) => ({ devicePin: pin, isActive })),
    onDeviceNotMapped: held.filter(({ pin }) => !linked.has(pin)).map(shown),
  };
}
