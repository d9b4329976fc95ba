import type { NotificationCategory } from '../../features/notifications/records';
import type { AccountRecord } from '../accounts/records';
import type { Institute } from '../institute';
import { childrenOf } from '../students/families';

type Message = {
  userIds: string[];
  category: NotificationCategory;
  title: string;
  body: string;
  /** Also sent to phones at night. */
  urgent?: boolean;
  /** The child that it is about. */
  studentId?: string;
  /** The record to name in `withdraw` later. */
  aboutId?: string;
};

/** Adds a message to everybody's list and sends it to their phones. */
export function notify(institute: Institute, { userIds, urgent = false, studentId, ...message }: Message): void {
  const { accounts, announcements, notifications, deviceTokens, outbox, clock } = institute;
  const recipients = [...new Set(userIds)]
    .map((id) => accounts.get(id))
    .filter((account) => account.isActive && isWanted(institute, account, message.category, studentId));
  if (recipients.length === 0) return;
  const announcement = announcements.add({ ...message, createdAt: clock.now().toISOString() });
  for (const { id: userId } of recipients) {
    notifications.add({ announcementId: announcement.id, userId, readAt: null });
    for (const { token, platform } of deviceTokens.all().filter((device) => device.userId === userId)) {
      outbox.push({
        kind: 'push',
        at: clock.now().toISOString(),
        deliverAt: (urgent ? clock.now() : nextWakingMoment(clock.now())).toISOString(),
        token,
        platform,
        channel: 'alerts',
        title: message.title,
        body: message.body,
        data: { accountUserId: userId },
      });
    }
  }
}

/** Takes the messages that tell of a record out of everybody's list. */
export const withdraw = (institute: Institute, aboutId: string): void =>
  institute.announcements.where('aboutId', aboutId).forEach(({ id }) => removeForAll(institute, id));

export function removeForAll({ announcements, notifications }: Institute, id: string): void {
  notifications.removeWhere(({ announcementId }) => announcementId === id);
  announcements.remove(id);
}

/**
 * False for a guardian who has disabled the category for the child, or for every child if the message is about none.
 */
function isWanted(institute: Institute, account: AccountRecord, category: NotificationCategory, studentId?: string) {
  if (account.role !== 'GUARDIAN') return true;
  const concerned = childrenOf(institute, account.id).filter(({ student }) => !studentId || student.id === studentId);
  return concerned.length === 0 || concerned.some(({ link }) => link.notifyPreferences[category] !== false);
}

/** Phones get no messages from 21:00 to 7:00. */
function nextWakingMoment(now: Date): Date {
  if (now.getHours() >= 7 && now.getHours() < 21) return now;
  const morning = new Date(now);
  if (now.getHours() >= 21) morning.setDate(morning.getDate() + 1);
  morning.setHours(7, 0, 0, 0);
  return morning;
}
