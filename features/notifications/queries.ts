import { useQuery } from '@tanstack/react-query';

import { Explained, isInDoubt } from '../../core/http/errors';
import { keepPreviousRows } from '../../core/http/keepPreviousRows';
import type { Role } from '../../core/session/records';
import { useWrite } from '../../core/writes/useWrite';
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
import { type Announcement, NOTIFICATION_CATEGORIES, type NotifyPreferences } from './records';

export const m9Keys = {
  all: ['m9', 'notifications'],
  list: (unreadOnly: boolean) => ['m9', 'notifications', 'list', unreadOnly],
  preferences: ['m9', 'notifications', 'preferences'],
};

export const useMyNotifications = (unreadOnly = false) =>
  useQuery({
    queryKey: m9Keys.list(unreadOnly),
    queryFn: () => fetchMyNotifications({ unreadOnly, limit: 30 }),
    placeholderData: keepPreviousRows,
  });

export const useNotificationPreferences = () =>
  useQuery({ queryKey: m9Keys.preferences, queryFn: fetchMyNotificationPreferences });

const changesNotifications = { refreshes: [m9Keys.all], endsRefreshed: true };

export const useMarkNotificationRead = () =>
  useWrite(markNotificationRead, { ...changesNotifications, isUnasked: true });

/** Whoever comes back sees what is still unread, so a failure needs no alert over the next screen. */
export const useMarkAllNotificationsRead = () =>
  useWrite(markAllNotificationsRead, { ...changesNotifications, isUnasked: true });

export const useDeleteNotifications = () => useWrite(deleteNotifications, changesNotifications);

/** No list shows what was sent, so after a lost answer only the sender can find out. */
export const useSendNotification = () =>
  useWrite(
    (announcement: Announcement) =>
      sendNotification(announcement).catch((failure: unknown) => {
        if (!isInDoubt(failure)) throw failure;
        throw new Explained('لم يصل ردّ الخادم، وقد يكون الإعلان أُرسل. تأكّد قبل إرساله مرّة أخرى.');
      }),
    { refreshes: [m9Keys.all], reportOf: () => '' },
  );

export const useUpdateNotificationPreferences = () =>
  useWrite(
    ({ studentId, updates }: { studentId: string; updates: NotifyPreferences }) =>
      updateNotificationPreferences(studentId, updates),
    { refreshes: [m9Keys.preferences] },
  );

/** What the notification screens offer as filters and preferences. */
export const useVisibleNotificationCategories = () => NOTIFICATION_CATEGORIES;

/** The possible recipients of an announcement, fetched only while the picker is open. */
export function useRecipientChoices(role: Role | undefined, searchText: string, isChoosing: boolean) {
  const search = searchText.trim();
  return useQuery({
    queryKey: ['m9', 'send', 'users', role ?? 'all', search],
    queryFn: () => listUsers({ role, search: search || undefined, limit: 50 }),
    enabled: isChoosing,
  });
}
