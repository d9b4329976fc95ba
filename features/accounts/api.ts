import { apiClient } from '../../core/http/client';
import type { PagedList } from '../../core/http/records';
import type { AppRelease, AuditLogEntry, AuditLogFilter, UserAccount, UserListParams } from './records';

export const listUsers = async (params: UserListParams) =>
  (await apiClient.get<PagedList<UserAccount>>('/users', { params })).data;

export const listAuditLogs = async (params: AuditLogFilter & { page?: number; limit?: number }) =>
  (await apiClient.get<PagedList<AuditLogEntry>>('/audit-logs', { params })).data;

export const DEFAULT_RELEASE: AppRelease = { latestVersion: null, minSupportedVersion: null, downloadUrl: null };

export async function fetchAppConfig(): Promise<{ app: AppRelease }> {
  const { data } = await apiClient.get<{ app?: AppRelease } | null>('/config');
  return { app: data?.app ?? DEFAULT_RELEASE };
}
