/*
 * Wraps each notification request in a typed function, so that screens and hooks needn't know its
 * address or HTTP method. Queries go through `read`, while the writes pass their argument on as
 * the body unchanged. Preference changes are also queued under a key made of the student and the
 * changed categories: `{ calendar: false }` for `student-1` waits under "preferences student-1
 * calendar".
 */
import { post, read, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import { inTurn } from '../../core/http/inTurn';
import type {
  Announcement,
  ChildNotificationPreferences,
  NotificationDeletion,
  NotificationItem,
  NotifyPreferences,
} from './records';

export const fetchMyNotifications = (params: { unreadOnly?: boolean; limit?: number } = {}) =>
  read<{ data: NotificationItem[] }>('/notifications', params);

export const markNotificationRead = (id: string) => update(path`/notifications/${id}/read`);

export const markAllNotificationsRead = () => post('/notifications/read-all');

export const deleteNotifications = (deletion: NotificationDeletion) => post('/notifications/bulk-delete', deletion);

export const sendNotification = (announcement: Announcement) => post('/notifications/send', announcement);

/**
 * One entry for each child, as a bare array, unlike the list of notifications, which is wrapped in
 * `data`.
 */
export const fetchMyNotificationPreferences = () => read<ChildNotificationPreferences[]>('/notifications/preferences');

/** Only a category's own changes wait for each other: whoever switches several may close the app at once. */
export const updateNotificationPreferences = (studentId: string, updates: NotifyPreferences) =>
  inTurn(`preferences ${studentId} ${Object.keys(updates)}`, () =>
    apiClient.patch(path`/notifications/preferences/${studentId}`, updates),
  );
