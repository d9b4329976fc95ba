export const NOTIFICATION_CATEGORIES = [
  'attendance',
  'finance',
  'behavior',
  'general',
  'calendar',
  'assessments',
] as const;

export type NotificationCategory = (typeof NOTIFICATION_CATEGORIES)[number];

export type NotificationItem = {
  id: string;
  title: string;
  body: string;
  /** May be one that this version doesn't know. */
  category: string;
  createdAt: string;
  readAt: string | null;
};

/** Missing categories are enabled. */
export type NotifyPreferences = Partial<Record<NotificationCategory, boolean>>;

/** A guardian's notification settings for one child. */
export type ChildNotificationPreferences = {
  studentId: string;
  studentName: string;
  notifyPreferences: NotifyPreferences;
};

/** "me" deletes them only for the caller, "all" for every recipient. */
export type NotificationDeletion = { ids: string[]; scope: 'me' | 'all' };

export type Announcement = {
  userIds: string[];
  category: NotificationCategory;
  title: string;
  body: string;
  urgent: boolean;
};
