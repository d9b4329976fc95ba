export type NotificationCategory = 'attendance' | 'finance' | 'behavior' | 'general' | 'calendar' | 'assessments';

export type NotificationItem = {
  id: string;
  title: string;
  body: string;
  category: NotificationCategory;
  createdAt: string;
  readAt: string | null;
};

/** What reaches a guardian about one child; a category that is missing counts as on. */
export type ChildNotificationPreferences = {
  studentId: string;
  studentName: string;
  notifyPreferences: Partial<Record<NotificationCategory, boolean>>;
};
