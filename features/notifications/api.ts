import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type {
  Announcement,
  ChildNotificationPreferences,
  NotificationDeletion,
  NotificationItem,
  NotifyPreferences,
} from './records';

export const fetchMyNotifications = async (params: { unreadOnly?: boolean; limit?: number } = {}) =>
  (await apiClient.get<{ data: NotificationItem[] }>('/notifications', { params })).data;

export const markNotificationRead = async (id: string) =>
  (await apiClient.patch<unknown>(path`/notifications/${id}/read`)).data;

export const markAllNotificationsRead = async () => (await apiClient.post<unknown>('/notifications/read-all')).data;

export const deleteNotifications = async (deletion: NotificationDeletion) =>
  (await apiClient.post<unknown>('/notifications/bulk-delete', deletion)).data;

export const sendNotification = async (announcement: Announcement) =>
  (await apiClient.post<unknown>('/notifications/send', announcement)).data;

export const fetchMyNotificationPreferences = async () =>
  (await apiClient.get<ChildNotificationPreferences[]>('/notifications/preferences')).data;

export async function updateNotificationPreferences(studentId: string, updates: NotifyPreferences): Promise<void> {
  await apiClient.patch(path`/notifications/preferences/${studentId}`, updates);
}
