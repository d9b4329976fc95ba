/*
 * Links people to their numbers on a gate device and keeps the device in step. Creating or
 * enabling a link also sends the person to the device, and disabling it removes them there, while
 * deleting a link touches only the link. Bulk requests handle each id on its own and count the
 * outcomes, so one unknown id does not stop the rest. The single routes share the same helpers but
 * refuse an unknown link.
 */
import { z } from 'zod';
import type {
  BulkUserMapDeleteResult,
  BulkUserMapUpdateResult,
  DeviceUserMapping,
  ProvisionResult,
} from '../../features/gate/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { office } from '../caller';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { notFound } from '../refusal';
import { distinctNameOf } from '../students/families';
import { GATE_MODULE, requireReader } from './deviceRoutes';
import { gatePersonId, givePin, subjectOf } from './people';
import type { GateLinkRecord } from './records';
import {
  addToDevice,
  fingersOf,
  identityId,
  POLL_SECONDS,
  removeFromDevice,
  secondsFor,
  secondsToFetch,
} from './simulation';

const provisionBody = z.object({
  subjectType: z.enum(['STUDENT', 'STAFF']),
  subjectIds: z.array(z.string()).min(1, 'اختر شخصاً واحداً على الأقل').max(1000, 'الحدّ الأقصى 1000 شخص'),
});
/**
 * The limit of 100 is for changing and deleting links; creating them allows 1000 people at once.
 */
const mapIds = z.array(z.string()).min(1, 'اختر ربطاً واحداً على الأقل').max(100, 'الحدّ الأقصى 100 ربط');
const stateBody = z.object({ isActive: z.boolean() });

export function gateLinkRoutes(api: Api): void {
  const links = '/gate-devices/:id/user-map';

  api.get(links, { for: office, query: pageQuery }, ({ institute }, { id, query }) =>
    pageOf(institute.gateLinks.where('deviceId', institute.gateDevices.get(id).id), query, (link) =>
      shownLink(institute, link),
    ),
  );

  api.post(`${links}/bulk`, { for: office, body: provisionBody }, (caller, { id, body }): ProvisionResult => {
    const { institute } = caller;
    const { subjectIds, subjectType } = body;
    // Only ADMS readers get links this way, and the check comes before any number is given out.
    requireReader(institute.gateDevices.get(id));
    // Collected once for the whole request, so that each person is checked without searching the
    // links again.
    const linked = new Set(institute.gateLinks.where('deviceId', id).map(({ subjectId }) => subjectId));
    const missing: string[] = [];
    const provisionedDetails: ProvisionResult['provisionedDetails'] = [];
    let skippedAlreadyMapped = 0;
    // Ids are translated first, because links store the translated id and the check for existing
    // ones compares with it.
    for (const subjectId of subjectIds.map((asked) => gatePersonId(institute, asked))) {
      const subject = subjectOf(institute, subjectType, subjectId);
      if (!subject) missing.push(subjectId);
      else if (linked.has(subjectId)) skippedAlreadyMapped += 1;
      else {
        // The number is needed by both the link and the device, so it is given first.
        const pin = givePin(institute, subjectType, subjectId);
        institute.gateLinks.add({ deviceId: id, pin, subjectType, subjectId, isActive: true });
        addToDevice(institute, id, pin, subject.fullName);
        // Keeps a person named twice in one request from being linked twice: the ids 1, 2, 2 give
        // two links and one skipped.
        linked.add(subjectId);
        provisionedDetails.push({ subjectId, name: subject.fullName, devicePin: pin });
      }
    }
    const provisioned = provisionedDetails.length;
    // A request that linked nobody leaves no audit entry.
    if (provisioned) audit(caller, GATE_MODULE, 'ربط', { details: { deviceId: id, provisionedDetails } });
    return {
      provisioned,
      skippedAlreadyMapped,
      notFound: missing,
      provisionedDetails,
      estimatedSecondsToDrain: secondsToFetch(institute, id, provisioned),
      pollDelaySeconds: POLL_SECONDS,
    };
  });

  const bulkStateBody = stateBody.extend({ mapIds });
  api.patch(`${links}/bulk`, { for: office, body: bulkStateBody }, (caller, { id, body }): BulkUserMapUpdateResult => {
    const { institute } = caller;
    const result = { changed: 0, skippedNoChange: 0, notFound: [] as string[] };
    // Looks up the device itself, since the links below are merely compared with its id.
    institute.gateDevices.get(id);
    for (const mapId of body.mapIds) {
      // Read afresh for each id, so a repeated one sees the change made earlier in this loop and
      // counts as unchanged.
      const link = linkOn(institute, id, mapId);
      if (!link) result.notFound.push(mapId);
      else if (switchLink(institute, link, body.isActive)) result.changed += 1;
      else result.skippedNoChange += 1;
    }
    audit(caller, GATE_MODULE, 'تعديل الربط', { details: { deviceId: id, ...body, ...result } });
    // Only for this request's commands, because the app adds up the estimates of its requests.
    return { ...result, estimatedSecondsUntilApplied: secondsFor(institute, id, result.changed) };
  });

  api.delete(
    `${links}/bulk`,
    { for: office, body: z.object({ mapIds }) },
    (caller, { id, body }): BulkUserMapDeleteResult => {
      const { institute } = caller;
      const result = { deleted: 0, notFound: [] as string[], stillActive: 0 };
      institute.gateDevices.get(id);
      for (const mapId of body.mapIds) {
        const link = linkOn(institute, id, mapId);
        // An id given twice is found the first time and reported as not found the second time.
        if (!link) {
          result.notFound.push(mapId);
          continue;
        }
        institute.gateLinks.remove(mapId);
        result.deleted += 1;
        // The person of an enabled link is still on the device, because deleting sends it no
        // command. A disabled link had its person removed when it was switched off.
        if (link.isActive) result.stillActive += 1;
      }
      audit(caller, GATE_MODULE, 'حذف الربط', { details: { deviceId: id, ...body, ...result } });
      return result;
    },
  );

  api.patch(`${links}/:mapId`, { for: office, body: stateBody }, (caller, { id, mapId, body }) => {
    const { institute } = caller;
    // Refuses before anything changes if the link is unknown or belongs to another device.
    const before = requireLink(institute, id, mapId);
    switchLink(institute, before, body.isActive);
    // Fetched again so that the answer and the audit show the stored state after the switch.
    const after = institute.gateLinks.get(mapId);
    audit(caller, GATE_MODULE, 'تعديل الربط', { before, after });
    return shownLink(institute, after);
  });

  api.delete(`${links}/:mapId`, { for: office }, (caller, { id, mapId }) => {
    const before = requireLink(caller.institute, id, mapId);
    caller.institute.gateLinks.remove(mapId);
    audit(caller, GATE_MODULE, 'حذف الربط', { before });
  });
}

/**
 * A link of another device is treated like a missing one, so the device in the path cannot be used
 * to reach links elsewhere.
 */
function linkOn({ gateLinks }: Institute, deviceId: string, mapId: string): GateLinkRecord | undefined {
  const link = gateLinks.find(mapId);
  return link?.deviceId === deviceId ? link : undefined;
}

function requireLink(institute: Institute, deviceId: string, mapId: string): GateLinkRecord {
  const link = linkOn(institute, deviceId, mapId);
  if (!link) throw notFound('الربط غير موجود');
  return link;
}

/** Enables or disables a link. Returns whether that changed anything. */
function switchLink(institute: Institute, link: GateLinkRecord, isActive: boolean): boolean {
  // Leaving early also avoids a needless command to the device, and the result false is what bulk
  // updates count as no change.
  if (link.isActive === isActive) return false;
  institute.gateLinks.change(link.id, { isActive });
  // The device needs a text, so a person who no longer has a name is sent with an empty one.
  if (isActive) addToDevice(institute, link.deviceId, link.pin, nameOf(institute, link) ?? '');
  else removeFromDevice(institute, link.deviceId, link.pin);
  return true;
}

/**
 * Staff are shown by their account's full name, students by a name that takes the institute's
 * other students into account. Undefined means the person was not found.
 */
function nameOf(institute: Institute, { subjectId, subjectType }: GateLinkRecord): string | undefined {
  if (subjectType === 'STAFF') return institute.accounts.find(subjectId)?.fullName;
  const student = institute.students.find(subjectId);
  return student && distinctNameOf(institute, student);
}

function shownLink(institute: Institute, link: GateLinkRecord): DeviceUserMapping {
  const { id, deviceId, isActive, pin, subjectId, subjectType } = link;
  // A link can exist without an identity on the device, and then it shows 0 fingers. Otherwise the
  // fingers are worked out for the present moment, so the number can grow between two requests
  // without a write.
  const identity = institute.gateIdentities.find(identityId(deviceId, pin));
  return {
    id,
    devicePin: pin,
    subjectType,
    subjectId,
    displayName: nameOf(institute, link) ?? null,
    enrolledFingers: identity ? fingersOf(identity, institute.clock.now().toISOString()) : 0,
    isActive,
  };
}
