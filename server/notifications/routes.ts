/*
 * Registers the routes by which accounts read, mark and delete their notifications, the office
 * sends them, guardians set preferences and phones register for pushes. A message is stored once
 * as an announcement, and a notification row links it to one recipient, so the lists join the two.
 * Deleting for oneself removes the row, while deleting for everybody removes the announcement with
 * its rows. Preferences are stored on the link between guardian and child, where `notify` looks
 * them up on sending, so a change doesn't touch messages that were already delivered.
 */
import { z } from 'zod';
import { type ChildNotificationPreferences, NOTIFICATION_CATEGORIES } from '../../features/notifications/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, everyone, office } from '../caller';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { forbidden, notFound } from '../refusal';
import { childrenOf } from '../students/families';
import { answerOnce } from '../idempotentPosts';
import { notify, removeForAll } from './notify';

/**
 * Query values arrive as text. `stringbool` reads "false" as false, whereas a plain boolean
 * coercion would make any non-empty text true.
 */
const listQuery = pageQuery.extend({ unreadOnly: z.stringbool().default(false) });
/**
 * Lengths count after trimming, so a title of spaces is refused as empty. The limit of 200 counts
 * repeated ids too, because `notify` removes duplicates later.
 */
const sendBody = z.object({
  userIds: z.array(z.string()).min(1, 'اختر مستلماً واحداً على الأقل').max(200, 'الحدّ الأقصى 200 مستلم'),
  category: z.enum(NOTIFICATION_CATEGORIES),
  title: z.string().trim().min(1, 'العنوان مطلوب').max(80, 'العنوان أطول من 80 حرفاً'),
  body: z.string().trim().min(1, 'نص الإشعار مطلوب').max(500, 'نص الإشعار أطول من 500 حرف'),
  urgent: z.boolean().default(false),
});
const deleteBody = z.object({ ids: z.array(z.string()), scope: z.enum(['me', 'all']) });
/**
 * A partial record, so that the app can send just the categories that changed.
 */
const preferencesBody = z.partialRecord(z.enum(NOTIFICATION_CATEGORIES), z.boolean());
const deviceBody = z.object({ token: z.string().min(1), platform: z.enum(['ANDROID', 'IOS', 'WEB']) });

export function notificationRoutes(api: Api): void {
  api.get('/notifications', { for: everyone, query: listQuery }, (caller, { query }) => {
    const items = ownNotifications(caller);
    // The filter runs before paging, so `total` counts what was asked for: with 12 unread among 34
    // messages, `unreadOnly` gives a total of 12.
    return pageOf(query.unreadOnly ? items.filter(({ readAt }) => !readAt) : items, query);
  });

  api.get('/notifications/unread-count', { for: everyone }, (caller) => ({
    count: ownNotifications(caller).filter(({ readAt }) => !readAt).length,
  }));

  api.patch('/notifications/:id/read', { for: everyone }, ({ account, institute }, { id }) => {
    const { userId, readAt } = institute.notifications.get(id);
    // Somebody else's notification is answered as not found, which doesn't reveal that the id
    // belongs to another account.
    if (userId !== account.id) throw notFound('الإشعار غير موجود');
    // Keeps the time of the first reading, so repeating the request changes nothing.
    institute.notifications.change(id, { readAt: readAt ?? institute.clock.now().toISOString() });
  });

  api.post('/notifications/read-all', { for: everyone }, (caller) => {
    const { notifications, clock } = caller.institute;
    for (const { id, readAt } of ownNotifications(caller)) {
      // Skipping the read ones preserves the times at which they were first read.
      if (!readAt) notifications.change(id, { readAt: clock.now().toISOString() });
    }
  });

  api.post('/notifications/bulk-delete', { for: everyone, body: deleteBody }, (caller, { body: { ids, scope } }) => {
    const { account, institute } = caller;
    const { announcements, notifications } = institute;
    // Ids outside the caller's own list are dropped silently. This holds for the scope `all` too:
    // the office can withdraw a message only by way of its own copy.
    const chosen = notifications.where('userId', account.id).filter(({ id }) => ids.includes(id));
    if (scope === 'me') return chosen.forEach(({ id }) => notifications.remove(id));
    // The role is checked here and not in the route's options, because the scope `me` is open to
    // everyone. It comes before the loop, so a refused request removes nothing.
    if (!office.includes(account.role)) throw forbidden();
    for (const { announcementId } of chosen) {
      // The title is read first, because the log needs it after the announcement is gone.
      const { title } = announcements.get(announcementId);
      removeForAll(institute, announcementId);
      audit(caller, 'الإشعارات', 'حذف للجميع', { before: { title } });
    }
  });

  api.post('/notifications/send', { for: office, body: sendBody }, (caller, asked) =>
    answerOnce(asked, asked.body, () => {
      // The log holds the number of ids asked for. `notify` can reach fewer people, since it drops
      // duplicates, inactive accounts and guardians who disabled the category.
      const { title, userIds } = asked.body;
      notify(caller.institute, asked.body);
      audit(caller, 'الإشعارات', 'إرسال', { after: { title, recipients: userIds.length } });
    }),
  );

  api.get('/notifications/preferences', { for: ['GUARDIAN'] }, ({ account, institute }) =>
    childrenOf(institute, account.id).map(({ student, link }): ChildNotificationPreferences => ({
      studentId: student.id,
      studentName: student.fullName,
      notifyPreferences: link.notifyPreferences,
    })),
  );

  api.patch(
    '/notifications/preferences/:id',
    { for: ['GUARDIAN'], body: preferencesBody },
    ({ account, institute }, { id, body }) => {
      // Searching among the caller's own children is also the access check: another family's child
      // is simply not found.
      const child = childrenOf(institute, account.id).find(({ student }) => student.id === id);
      if (!child) throw notFound('الطالب غير موجود');
      // Categories that the body doesn't name keep their value: `{ finance: false }` sent to a
      // link with `{ attendance: false }` leaves both disabled.
      const notifyPreferences = { ...child.link.notifyPreferences, ...body };
      institute.guardianLinks.change(child.link.id, { notifyPreferences });
    },
  );

  // Matches the user as well as the token, so other accounts on the same phone stay registered.
  const forgetDevice = ({ account, institute }: Caller, device: { token: string }) =>
    institute.deviceTokens.removeWhere(({ userId, token }) => userId === account.id && token === device.token);

  // Idempotent, because a phone registers again and again, and for each of its accounts: user and token are the key.
  api.post(
    '/notifications/device-tokens',
    { for: everyone, beforeNewPassword: true, body: deviceBody },
    (caller, { body }) => {
      // Removing before adding leaves one row for this user and token, with the platform that was
      // sent last.
      forgetDevice(caller, body);
      caller.institute.deviceTokens.add({ userId: caller.account.id, ...body });
    },
  );

  api.post(
    '/notifications/device-tokens/unregister',
    { for: everyone, beforeNewPassword: true, body: deviceBody.pick({ token: true }) },
    (caller, { body }) => void forgetDevice(caller, body),
  );
}

function ownNotifications({ account, institute }: Caller) {
  const own = institute.notifications.where('userId', account.id);
  return newestFirst(
    own.map(({ id, readAt, announcementId }) => {
      // `aboutId` is for the server's own use and is left out. The announcement's `id` is
      // overridden below by the notification's, which the read and delete routes expect;
      // `createdAt` comes from the announcement and gives the order.
      const { aboutId, ...message } = institute.announcements.get(announcementId);
      return { ...message, id, readAt };
    }),
  );
}
