/*
 * Wraps the gate's requests in hooks for reading and writing. Reads build their cache keys from
 * the prefixes below, and writes name the same prefixes in `refreshes`; some also pass a cache
 * update in `shows`. React Query matches keys by prefix, so one entry reaches all cached pages and
 * limits beneath it. A new read that depends on a device's links needs its key in `allOfDevice`,
 * or it stays outdated after a link changes.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { showChanged, showRemoved } from '../../core/writes/cachedRecords';
import { endlessPages } from '../../core/http/endlessPages';
import { keepPreviousRows } from '../../core/http/keepPreviousRows';
import { ignoreNotFound } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  createBulkUserMap,
  createGateDevice,
  fetchDeviceUserMap,
  fetchGateDeviceHealth,
  fetchGateDevices,
  fetchGateEvents,
  fetchReconciliation,
  fetchStaffGateEvents,
  fetchUnmappedPins,
  removeGateEvent,
  removeStaffGateEvent,
  removeStudentFingerprintTemplate,
  removeUserMap,
  requestReconciliation,
  updateGateDevice,
  updateUserMap,
} from './api';
import type {
  GateDevice,
  GateDevicePayload,
  GateEventFilter,
  GateSubject,
  ProvisionRequest,
  StaffGateEventFilter,
} from './records';

/**
 * The prefix of the paged lists and also of the single copy that `useCurrentDevice` keeps under
 * the device's id.
 */
const devices = ['gate-devices'];
const healthOf = (deviceId: string) => ['gate-device-health', deviceId];
const linksOf = (deviceId: string) => ['gate-device-user-map', deviceId];
const unmappedPinsOf = (deviceId: string) => ['gate-device-unmapped-pins', deviceId];
const comparisonOf = (deviceId: string) => ['gate-device-reconciliation', deviceId];
/**
 * Removing an event refreshes all three logs, whichever one it was removed from.
 */
const eventLogs = [['gate-events'], ['staff-gate-events'], ['student-gate-events']];

const HEALTH_EVERY_MS = 20_000;

export const useGateDevices = (page: number, limit: number) =>
  useQuery({
    queryKey: [...devices, page, limit],
    queryFn: () => fetchGateDevices(page, limit),
    placeholderData: keepPreviousRows,
  });

/** The devices to choose from. One page holds more than any school has. */
export const useDeviceChoices = () => useGateDevices(1, 100);

/** The device's current state: the copy in the route's parameters may be outdated. */
export function useCurrentDevice(opened: GateDevice): GateDevice {
  // In the cache by itself it gets what is saved, even when the devices can't be read.
  const known = useQuery({ queryKey: [...devices, opened.id], initialData: opened, enabled: false, gcTime: 0 }).data;
  // The list wins if it has loaded and the device is among its first 100 entries. Otherwise
  // `known` is used, which starts as `opened` and, being disabled, sends no request of its own.
  return useDeviceChoices().data?.data.find(({ id }) => id === opened.id) ?? known;
}

/** The reply holds the device's secret key, which must not stay in the cache after its screen closes. */
export const useCreateGateDevice = () =>
  useWrite(createGateDevice, {
    refreshes: [devices],
    gcTime: 0,
    reportOf: () => 'مفتاح الجهاز ظاهر الآن في شاشة إضافته. انسخه قبل إغلاقها.',
  });

export const useUpdateGateDevice = () =>
  useWrite(({ id, body }: { id: string; body: GateDevicePayload }) => updateGateDevice(id, body), {
    // The health report's fill level depends on the device's capacity.
    refreshes: ({ id }) => [devices, healthOf(id)],
    // Without a device in the reply there is nothing to put into the cache, so the lists are
    // marked as outdated instead.
    shows: (cache, saved) =>
      saved ? showChanged(cache, devices, saved) : cache.invalidateQueries({ queryKey: devices }),
  });

export const useGateDeviceHealth = (deviceId: string) =>
  useQuery({
    queryKey: healthOf(deviceId),
    queryFn: () => fetchGateDeviceHealth(deviceId),
    refetchInterval: HEALTH_EVERY_MS,
  });

export const useUnmappedPins = (deviceId: string) =>
  useQuery({ queryKey: unmappedPinsOf(deviceId), queryFn: () => fetchUnmappedPins(deviceId) });

/**
 * Page and limit follow the device's prefix, so each combination is cached apart while a change of
 * links still reaches them all.
 */
export const useDeviceUserMap = (deviceId: string, page: number, limit: number) =>
  useQuery({
    queryKey: [...linksOf(deviceId), page, limit],
    queryFn: () => fetchDeviceUserMap(deviceId, page, limit),
    placeholderData: keepPreviousRows,
  });

/** The first page of links, for a preview and for the names behind most PINs. */
export const useFirstLinks = (deviceId: string) => useDeviceUserMap(deviceId, 1, 100);

/**
 * The word `pages` marks the key of an infinite query. Its cached data is a collection of pages
 * and not a single reply, so it must never share a key with `useDeviceUserMap`.
 */
export const useDeviceUserMapPages = (deviceId: string, limit: number) =>
  useInfiniteQuery({
    queryKey: [...linksOf(deviceId), 'pages', limit],
    ...endlessPages((page) => fetchDeviceUserMap(deviceId, page, limit)),
  });

/** All queries that a change of the device's links affects. */
export const allOfDevice = (deviceId: string) => [
  linksOf(deviceId),
  healthOf(deviceId),
  unmappedPinsOf(deviceId),
  comparisonOf(deviceId),
];

export const useUpdateUserMap = (deviceId: string) =>
  useWrite(({ mapId, isActive }: { mapId: string; isActive: boolean }) => updateUserMap(deviceId, mapId, isActive), {
    refreshes: allOfDevice(deviceId),
    // Takes the new state from the request and not from the reply, which is ignored here.
    shows: (cache, _, { mapId, isActive }) => showChanged(cache, linksOf(deviceId), { id: mapId, isActive }),
  });

export const useRemoveUserMap = (deviceId: string) =>
  useWrite(
    ignoreNotFound((mapId) => removeUserMap(deviceId, mapId)),
    {
      refreshes: allOfDevice(deviceId),
      // The third argument is what the write was called with, here the link's id.
      shows: (cache, _, mapId) => showRemoved(cache, linksOf(deviceId), mapId),
    },
  );

export const useCreateBulkUserMap = (deviceId: string, about?: string) =>
  useWrite((request: ProvisionRequest) => createBulkUserMap(deviceId, request), {
    about,
    refreshes: allOfDevice(deviceId),
    endsRefreshed: true,
    // With 28 linked and 2 unknown ids the text names both numbers. If every id was found it is
    // empty, even when some people were skipped as already linked.
    reportOf: ({ provisioned, notFound }) =>
      notFound.length > 0 ? `رُبط ${provisioned}. ${notFound.length} معرّف غير موجود.` : '',
  });

/** The device answers asynchronously: `useReconciliation` reads the result. */
export const useRequestReconciliation = (deviceId: string) =>
  useWrite(() => requestReconciliation(deviceId), { refreshes: [] });

/**
 * A change of links refreshes this through `allOfDevice`. A new request for a comparison doesn't,
 * as that write refreshes nothing, so a reader has to fetch the result again.
 */
export const useReconciliation = (deviceId: string) =>
  useQuery({ queryKey: comparisonOf(deviceId), queryFn: () => fetchReconciliation(deviceId) });

/**
 * The whole filter is part of the key. React Query compares keys by content, so a new object with
 * equal fields finds the same entry. With `enabled` false the hook can be mounted without sending
 * a request.
 */
export const useGateEvents = (filter: GateEventFilter, enabled = true) =>
  useQuery({
    queryKey: ['gate-events', filter],
    queryFn: () => fetchGateEvents(filter),
    placeholderData: keepPreviousRows,
    enabled,
  });

export const useStaffGateEvents = (filter: StaffGateEventFilter, enabled = true) =>
  useQuery({
    queryKey: ['staff-gate-events', filter],
    queryFn: () => fetchStaffGateEvents(filter),
    placeholderData: keepPreviousRows,
    enabled,
  });

/**
 * The scope picks the request: `STAFF` events are removed by their own call, all others by the
 * student one.
 */
export const useRemoveGateEvent = (scope: GateSubject) =>
  useWrite(scope === 'STAFF' ? removeStaffGateEvent : removeGateEvent, {
    refreshes: eventLogs,
    endsRefreshed: true,
  });

export const useRemoveFingerprintTemplate = () => useWrite(removeStudentFingerprintTemplate, { refreshes: [] });
