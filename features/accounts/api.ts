import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type { PagedList } from '../../core/http/records';
import type {
  AppRelease,
  AuditLogEntry,
  AuditLogFilter,
  BulkDeleteReport,
  NewUserBody,
  Permission,
  UserAccount,
  UserChanges,
  UserListParams,
} from './records';

export const listUsers = async (params: UserListParams) =>
  (await apiClient.get<PagedList<UserAccount>>('/users', { params })).data;

export const fetchUser = async (userId: string) => (await apiClient.get<UserAccount>(path`/users/${userId}`)).data;

export const createUser = async (body: NewUserBody) => (await apiClient.post<UserAccount>('/users', body)).data;

export const updateUser = async (userId: string, body: UserChanges) =>
  (await apiClient.patch<UserAccount>(path`/users/${userId}`, body)).data;

/** Also ends the account's sessions. The record stays, and can be activated again. */
export const deactivateUser = async (userId: string) => (await apiClient.delete<unknown>(path`/users/${userId}`)).data;

export const bulkDeactivateUsers = async (ids: string[]) =>
  (await apiClient.post<unknown>('/users/bulk-deactivate', { ids })).data;

export const hardDeleteUser = async (userId: string) =>
  (await apiClient.delete<unknown>(path`/users/${userId}/permanent`)).data;

export const bulkHardDeleteUsers = async (ids: string[]) =>
  (await apiClient.post<BulkDeleteReport>('/users/bulk-delete', { ids })).data;

export const fetchMyPermissions = async () =>
  (await apiClient.get<{ permissions: Permission[] }>('/permissions/me')).data;

export const listAuditLogs = async (params: AuditLogFilter & { page?: number; limit?: number }) =>
  (await apiClient.get<PagedList<AuditLogEntry>>('/audit-logs', { params })).data;

export const DEFAULT_RELEASE: AppRelease = { latestVersion: null, minSupportedVersion: null, downloadUrl: null };

export async function fetchAppConfig(): Promise<{ app: AppRelease }> {
  const { data } = await apiClient.get<{ app?: AppRelease } | null>('/config');
  return { app: data?.app ?? DEFAULT_RELEASE };
}
