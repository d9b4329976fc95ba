/*
 * Wraps the server's endpoints for accounts, permissions, the audit log and the app's release in
 * typed functions. Nothing here catches an error, so a failed request rejects to the caller. Ids
 * that belong in an address go through the `path` tag, while the bulk calls carry theirs in the
 * body.
 */
import { post, read, remove, update } from '../../core/http/calls';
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

export const listUsers = (params: UserListParams) => read<PagedList<UserAccount>>('/users', params);

export const fetchUser = (userId: string) => read<UserAccount>(path`/users/${userId}`);

export const createUser = (body: NewUserBody) => post<UserAccount>('/users', body);

/** The account is read again where a server answers with nothing. */
export const updateUser = async (userId: string, body: UserChanges) =>
  (await update<UserAccount | null>(path`/users/${userId}`, body)) ?? fetchUser(userId);

/** Also ends the account's sessions. The record stays, and can be activated again. */
export const deactivateUser = (userId: string) => remove(path`/users/${userId}`);

export const bulkDeactivateUsers = (ids: string[]) => post('/users/bulk-deactivate', { ids });

/**
 * Only the `/permanent` suffix separates this address from that of deactivateUser, which keeps the
 * record.
 */
export const hardDeleteUser = (userId: string) => remove(path`/users/${userId}/permanent`);

export const bulkHardDeleteUsers = (ids: string[]) => post<BulkDeleteReport>('/users/bulk-delete', { ids });

export const fetchMyPermissions = () => read<{ permissions: Permission[] }>('/permissions/me');

export const listAuditLogs = (params: AuditLogFilter & { page?: number; limit?: number }) =>
  read<PagedList<AuditLogEntry>>('/audit-logs', params);

export const DEFAULT_RELEASE: AppRelease = { latestVersion: null, minSupportedVersion: null, downloadUrl: null };

export async function fetchAppConfig(): Promise<{ app: AppRelease }> {
  const { data } = await apiClient.get<{ app?: AppRelease } | null>('/config');
  // A null body, or one without `app`, gives DEFAULT_RELEASE, so callers can read the fields of
  // `app` without checking it first. A release that did arrive is passed on unchanged.
  return { app: data?.app ?? DEFAULT_RELEASE };
}
