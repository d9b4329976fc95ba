import { keepPreviousData, type QueryKey, useQuery } from '@tanstack/react-query';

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
import { NOTIFICATION_CATEGORIES, type NotifyPreferences } from './records';

export const m9Keys = {
  all: ['m9', 'notifications'],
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
) => useWrite(change, { refreshes: [changedKey] });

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
