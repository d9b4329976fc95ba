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
  category: NotificationCategory;
  createdAt: string;
  readAt: string | null;
};

/** A category that is missing counts as on. */
export type NotifyPreferences = Partial<Record<NotificationCategory, boolean>>;

/** What reaches a guardian about one child. */
export type ChildNotificationPreferences = {
  studentId: string;
  studentName: string;
  notifyPreferences: NotifyPreferences;
};

/** "me" takes them off the caller's own list, "all" off the list of everyone they reached. */
export type NotificationDeletion = { ids: string[]; scope: 'me' | 'all' };

export type Announcement = {
  userIds: string[];
  category: NotificationCategory;
  title: string;
  body: string;
  urgent: boolean;
};
