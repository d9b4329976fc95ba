/*
 * Maps each gate operation to one HTTP request: devices, the links between device numbers and
 * people, reconciliation, events and fingerprints. The functions hold no state and catch nothing,
 * so a failed request reaches the caller as a rejection. The type arguments describe the expected
 * answers to the compiler and check nothing at run time.
 */
import { post, read, remove, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type { PagedList } from '../../core/http/records';
import type {
  BulkUserMapDeleteResult,
  BulkUserMapUpdateResult,
  CreatedGateDevice,
  DeviceUserMapping,
  FingerprintRemovalResult,
  GateDevice,
  GateDeviceHealth,
  GateDevicePayload,
  GateEvent,
  GateEventFilter,
  ProvisionRequest,
  ProvisionResult,
  ReconcileRequestResult,
  ReconciliationReport,
  StaffGateEventFilter,
} from './records';

export const fetchGateDevices = (page: number, limit: number) =>
  read<PagedList<GateDevice>>('/gate-devices', { page, limit });

export const createGateDevice = (payload: GateDevicePayload) => post<CreatedGateDevice>('/gate-devices', payload);

/**
 * The answer may be null, so callers can't count on getting the updated device back.
 */
export const updateGateDevice = (deviceId: string, payload: GateDevicePayload) =>
  update<GateDevice | null>(path`/gate-devices/${deviceId}`, payload);

export const fetchGateDeviceHealth = (deviceId: string) =>
  read<GateDeviceHealth>(path`/gate-devices/${deviceId}/health`);

export const fetchUnmappedPins = (deviceId: string) => read<string[]>(path`/gate-devices/${deviceId}/unmapped-pins`);

export const fetchDeviceUserMap = (deviceId: string, page: number, limit: number) =>
  read<PagedList<DeviceUserMapping>>(path`/gate-devices/${deviceId}/user-map`, { page, limit });

export const createBulkUserMap = (deviceId: string, request: ProvisionRequest) =>
  post<ProvisionResult>(path`/gate-devices/${deviceId}/user-map/bulk`, request);

/**
 * Changes one link. The answer is typed as unknown because nothing in it is meant to be read.
 */
export const updateUserMap = (deviceId: string, mapId: string, isActive: boolean) =>
  update<unknown>(path`/gate-devices/${deviceId}/user-map/${mapId}`, { isActive });

export const removeUserMap = (deviceId: string, mapId: string) =>
  remove(path`/gate-devices/${deviceId}/user-map/${mapId}`);

/**
 * Sends the whole list in one request. The server limits the number of ids, and `runBulkAction` is
 * what cuts a long list into batches.
 */
export const bulkUpdateUserMap = (deviceId: string, mapIds: string[], isActive: boolean) =>
  update<BulkUserMapUpdateResult>(path`/gate-devices/${deviceId}/user-map/bulk`, { mapIds, isActive });

/**
 * Goes to the client directly because the ids travel in the body of a DELETE, which axios takes
 * from `data` in its config. The result says how many links were deleted, which ones weren't found
 * and how many were still active.
 */
export const bulkRemoveUserMap = async (deviceId: string, mapIds: string[]) => {
  const url = path`/gate-devices/${deviceId}/user-map/bulk`;
  return (await apiClient.delete<BulkUserMapDeleteResult>(url, { data: { mapIds } })).data;
};

/**
 * Starts a comparison; its outcome is read separately with `fetchReconciliation`, whose report can
 * still be pending.
 */
export const requestReconciliation = (deviceId: string) =>
  post<ReconcileRequestResult>(path`/gate-devices/${deviceId}/reconcile`);

export const fetchReconciliation = (deviceId: string) =>
  read<ReconciliationReport>(path`/gate-devices/${deviceId}/reconciliation`);

export const fetchGateEvents = (filter: GateEventFilter) => read<PagedList<GateEvent>>('/gate-events', filter);

export const fetchStaffGateEvents = (filter: StaffGateEventFilter) =>
  read<PagedList<GateEvent>>('/staff-gate-events', filter);

export const removeGateEvent = (id: string) => remove(path`/gate-events/${id}`);

export const removeStaffGateEvent = (id: string) => remove(path`/staff-gate-events/${id}`);

/**
 * `remove` isn't given a result type, hence the cast. The confirmation reads `message` and
 * `devicesNotified` from it.
 */
export const removeStudentFingerprintTemplate = async (studentId: string) =>
  (await remove(path`/students/${studentId}/fingerprint-template`)) as FingerprintRemovalResult;
