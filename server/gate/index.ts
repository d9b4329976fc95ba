/*
 * Joins the gate's records, routes and samples into one feature, and clears a removed person's
 * traces from it.
 */
import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { gateComparisonRoutes, gateDeviceRoutes } from './deviceRoutes';
import { gateLinkRoutes } from './linkRoutes';
import { gateLogRoutes } from './logRoutes';
import { gateRecords } from './records';
import { samples } from './sample';
import { identityId } from './simulation';

/**
 * Asking for a comparison is registered without the idempotent wrapper that the device and link
 * routes get.
 */
export const gate: Feature = {
  records: gateRecords,
  routes: [idempotentPosts(gateDeviceRoutes), gateComparisonRoutes, idempotentPosts(gateLinkRoutes), gateLogRoutes],
  samples,
  removes: {
    person: ({ gateIdentities, gateLinks, gatePins, hiddenReadings }, { accountIds, studentIds }) => {
      // Covers students and accounts alike; an id of null belongs to nobody, as with a number
      // already released.
      const isTheirs = (id: string | null) => !!id && (studentIds.has(id) || accountIds.has(id));
      for (const { id } of gatePins.all().filter(({ personId }) => isTheirs(personId))) {
        // The same number can be stored on several devices, and each has its own identity to
        // remove.
        gateIdentities.where('pin', id).forEach(({ deviceId }) => gateIdentities.remove(identityId(deviceId, id)));
        // Numbers are never reused, because old readings contain them.
        gatePins.change(id, { personId: null });
      }
      hiddenReadings.removeWhere(({ accountId }) => accountIds.has(accountId));
      return { fingerprintTemplates: gateLinks.removeWhere(({ subjectId }) => isTheirs(subjectId)) };
    },
  },
};
