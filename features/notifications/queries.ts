import { keepPreviousData, type QueryClient, useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { showChanged, showRemoved, shownRecords } from '../../core/cachedRecords';
import type { Role } from '../../core/session/records';
import { useWrite } from '../../core/useWrite';
import { listUsers } from '../accounts/api';
import {
  deleteNotifications,
  fetchMyNotificationPreferences,
  fetchMyNotifications,
  markAllNotificationsRead,
  markNotificationRead,
  sendNotification,
  updateNotificationPreferences,
} from './api';
import { type ChildNotificationPreferences, NOTIFICATION_CATEGORIES, type NotifyPreferences } from './records';

export const m9Keys = {
  all: ['m9', 'notifications'],
  lists: ['m9', 'notifications', 'list'],
  list: (unreadOnly: boolean) => ['m9', 'notifications', 'list', unreadOnly],
  preferences: ['m9', 'notifications', 'preferences'],
};

export const useMyNotifications = (unreadOnly = false) =>
  useQuery({
    queryKey: m9Keys.list(unreadOnly),
    queryFn: () => fetchMyNotifications({ unreadOnly, limit: 30 }),
    placeholderData: keepPreviousData,
  });

export const useNotificationPreferences = () =>
  useQuery({ queryKey: m9Keys.preferences, queryFn: fetchMyNotificationPreferences });

export const useMarkNotificationRead = () =>
  useWrite(markNotificationRead, {
    refreshes: [m9Keys.all],
    shows: (cache, _, id) => {
      showRead(cache, id);
      cache.setQueryData<number>(cacheRoots.unreadCount, (count) => count && count - 1);
    },
  });

export const useMarkAllNotificationsRead = () =>
  useWrite(markAllNotificationsRead, {
    refreshes: [m9Keys.all],
    shows: (cache) => {
      shownRecords(cache, m9Keys.lists)?.forEach(({ id }) => showRead(cache, id));
      cache.setQueryData(cacheRoots.unreadCount, 0);
    },
  });

const showRead = (cache: QueryClient, id: string) =>
  showChanged(cache, m9Keys.lists, { id, readAt: new Date().toISOString() });

export const useDeleteNotifications = () =>
  useWrite(deleteNotifications, {
    refreshes: [m9Keys.all],
    shows: (cache, _, { ids }) => ids.forEach((id) => showRemoved(cache, m9Keys.lists, id)),
  });

export const useSendNotification = () => useWrite(sendNotification, { refreshes: [m9Keys.all] });

export const useUpdateNotificationPreferences = () =>
  useWrite(
    ({ studentId, updates }: { studentId: string; updates: NotifyPreferences }) =>
      updateNotificationPreferences(studentId, updates),
    {
      refreshes: [m9Keys.preferences],
      shows: (cache, _, { studentId, updates }) => {
        cache.setQueryData<ChildNotificationPreferences[]>(m9Keys.preferences, (children) =>
          children?.map((child) =>
            child.studentId === studentId
              ? { ...child, notifyPreferences: { ...child.notifyPreferences, ...updates } }
              : child,
          ),
        );
      },
    },
  );

/** What the notification screens offer as filters and preferences. */
export const useVisibleNotificationCategories = () => NOTIFICATION_CATEGORIES;
/** The people whom an announcement can be sent to; nothing is asked while nobody is choosing. */
export function useRecipientChoices(role: Role | undefined, searchText: string, isChoosing: boolean) {
  const search = searchText.trim();
  return useQuery({
    queryKey: ['m9', 'send', 'users', role ?? 'all', search],
    queryFn: () => listUsers({ role, search: search || undefined, limit: 50 }),
    enabled: isChoosing,
  });
}
