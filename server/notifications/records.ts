import { Collection } from '../collection';

/** One message, however many people it reached. */
export type AnnouncementRecord = {
  id: string;
  title: string;
  body: string;
  category: string;
  /** The record that it tells of, for messages that go when that one is deleted. */
  aboutId?: string;
  createdAt: string;
};

/** The message in one person's list. */
export type NotificationRecord = { id: string; announcementId: string; userId: string; readAt: string | null };

export type DeviceTokenRecord = { id: string; userId: string; token: string; platform: 'ANDROID' | 'IOS' | 'WEB' };

export const notificationRecords = () => ({
  announcements: new Collection<AnnouncementRecord>('announcement'),
  notifications: new Collection<NotificationRecord>('notification', 'الإشعار غير موجود'),
  deviceTokens: new Collection<DeviceTokenRecord>('device'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof notificationRecords> {}
}
