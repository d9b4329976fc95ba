/*
 * Connects the notification screens to the server through TanStack Query. The reading hooks each
 * cache under a key from `m9Keys`, and the writing hooks all go through `useChange`, which hands
 * `useWrite` the key that the change concerns. Unless a hook names a narrower key, that is the
 * root of them all.
 */
import { keepPreviousData, type QueryKey, useQuery } from '@tanstack/react-query';

import { useWrite } from '../useWrite';
import {
  deleteNotifications,
  fetchMyNotificationPreferences,
  fetchMyNotifications,
  fetchUnreadCount,
  markAllNotificationsRead,
  markNotificationRead,
  sendNotification,
  updateNotificationPreferences,
} from './api';
import { NOTIFICATION_CATEGORIES, type NotifyPreferences } from './records';

/**
 * Each key starts with the parts of `all`, and TanStack Query matches keys by prefix, so `all`
 * covers both lists, the count and the preferences. A new key needs the same beginning to be
 * covered too.
 */
export const m9Keys = {
  all: ['m9', 'notifications'],
  list: (unreadOnly: boolean) => ['m9', 'notifications', 'list', unreadOnly],
  unreadCount: ['m9', 'notifications', 'unread-count'],
  preferences: ['m9', 'notifications', 'preferences'],
};

/**
 * Each value of `unreadOnly` has its own cache entry; the former list stays visible while the
 * other loads.
 */
export const useMyNotifications = (unreadOnly = false) =>
  useQuery({
    queryKey: m9Keys.list(unreadOnly),
    queryFn: () => fetchMyNotifications({ unreadOnly, limit: 30 }),
    placeholderData: keepPreviousData,
  });

export const useUnreadCount = () =>
  useQuery({ queryKey: m9Keys.unreadCount, queryFn: fetchUnreadCount, refetchInterval: 60_000 });

export const useNotificationPreferences = () =>
  useQuery({ queryKey: m9Keys.preferences, queryFn: fetchMyNotificationPreferences });

export const useMarkNotificationRead = () => useChange(markNotificationRead);

export const useMarkAllNotificationsRead = () => useChange(markAllNotificationsRead);

export const useDeleteNotifications = () => useChange(deleteNotifications);

export const useSendNotification = () => useChange(sendNotification);

export const useUpdateNotificationPreferences = () =>
  useChange(
    ({ studentId, updates }: { studentId: string; updates: NotifyPreferences }) =>
      updateNotificationPreferences(studentId, updates),
    m9Keys.preferences,
  );

const useChange = <Input = void, Result = unknown>(
  change: (input: Input) => Promise<Result>,
  changedKey: QueryKey = m9Keys.all,
) => useWrite(change, { shown: [changedKey] });

/** What the notification screens offer as filters and preferences. */
export const useVisibleNotificationCategories = () => NOTIFICATION_CATEGORIES;
