/*
 * Lets people read, mark and delete their notifications, the office send them, guardians set what
 * they hear about each child, and devices register for them. The text lives once in an
 * announcement, while each recipient has a notification that points to it and holds their own read
 * time. Routes that list or count go through ownNotifications, which joins the two, so an
 * announcement must outlive its notifications.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { ChildNotificationPreferences, NotificationCategory } from '../../features/notifications/records';
import { audit } from '../audit';
import { type ById, type Caller, requireRole, requireSignIn } from '../caller';
import { notify } from '../notify';
import { newestFirst, pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { forbidden, notFound } from '../refusal';
import { childrenOf, studentName } from '../families';

const categories: NotificationCategory[] = ['attendance', 'finance', 'behavior', 'general', 'calendar', 'assessments'];
/**
 * Query values are text, and the word false would be truthy if merely cast. stringbool reads it as
 * false.
 */
const listQuery = pageQuery.extend({ unreadOnly: z.stringbool().default(false) });
const sendBody = z.object({
  userIds: z.array(z.string()).min(1, 'اختر مستلماً واحداً على الأقل').max(200, 'الحدّ الأقصى 200 مستلم'),
  category: z.enum(categories),
  title: z.string().trim().min(1, 'العنوان مطلوب').max(80, 'العنوان أطول من 80 حرفاً'),
  body: z.string().trim().min(1, 'نص الإشعار مطلوب').max(500, 'نص الإشعار أطول من 500 حرف'),
  urgent: z.boolean().default(false),
});
const deleteBody = z.object({ ids: z.array(z.string()), scope: z.enum(['me', 'all']) });
/**
 * A partial record, so the app can send just the categories that changed.
 */
const preferencesBody = z.partialRecord(z.enum(categories), z.boolean());
const deviceBody = z.object({ token: z.string().min(1), platform: z.enum(['ANDROID', 'IOS', 'WEB']) });

export function notificationRoutes(app: FastifyInstance): void {
  app.get('/notifications', async (request) => {
    const { unreadOnly, ...page } = parse(listQuery, request.query);
    const items = ownNotifications(requireSignIn(request));
    return pageOf(unreadOnly ? items.filter(({ readAt }) => !readAt) : items, page);
  });

  app.get('/notifications/unread-count', async (request) => ({
    count: ownNotifications(requireSignIn(request)).filter(({ readAt }) => !readAt).length,
  }));

  app.patch<ById>('/notifications/:id/read', async (request, reply) => {
    const { account, institute } = requireSignIn(request);
    const { id, userId, readAt } = institute.notifications.get(request.params.id);
    // Someone else's notification is answered as if it didn't exist.
    if (userId !== account.id) throw notFound('الإشعار غير موجود');
    // Keeps the first read time when a notification is marked again.
    institute.notifications.change(id, { readAt: readAt ?? institute.clock.now().toISOString() });
    return reply.code(204).send();
  });

  app.post('/notifications/read-all', async (request, reply) => {
    const caller = requireSignIn(request);
    const { notifications, clock } = caller.institute;
    for (const { id, readAt } of ownNotifications(caller)) {
      if (!readAt) notifications.change(id, { readAt: clock.now().toISOString() });
    }
    return reply.code(204).send();
  });

  app.post('/notifications/bulk-delete', async (request, reply) => {
    const caller = requireSignIn(request);
    const { account, institute } = caller;
    const { ids, scope } = parse(deleteBody, request.body);
    // Ids that are unknown or belong to someone else are skipped without an error.
    const chosen = institute.notifications.all().filter(({ id, userId }) => userId === account.id && ids.includes(id));
    // Removes only the caller's copies. The announcement stays for its other recipients.
    if (scope === 'me') {
      chosen.forEach(({ id }) => institute.notifications.remove(id));
      return reply.code(204).send();
    }
    // Checked only now because everyone may delete their own copies, while deleting for all is
    // left to the office. Since chosen holds the caller's copies, the office can do so only for
    // announcements it received itself.
    if (account.role !== 'ADMIN' && account.role !== 'SECRETARY') throw forbidden();
    for (const { announcementId } of chosen) {
      // Read before the removal, because the audit entry needs the title.
      const { title } = institute.announcements.get(announcementId);
      // The copies go before their announcement, since ownNotifications looks up the announcement
      // of every copy it finds.
      institute.notifications.removeWhere((copy) => copy.announcementId === announcementId);
      institute.announcements.remove(announcementId);
      audit(caller, 'الإشعارات', 'حذف للجميع', { before: { title } });
    }
    return reply.code(204).send();
  });

  app.post('/notifications/send', async (request, reply) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const message = parse(sendBody, request.body);
    notify(caller.institute, message);
    audit(caller, 'الإشعارات', 'إرسال', { after: { title: message.title, recipients: message.userIds.length } });
    return reply.code(204).send();
  });

  app.get('/notifications/preferences', async (request): Promise<ChildNotificationPreferences[]> => {
    const { account, institute } = requireRole(request, 'GUARDIAN');
    return childrenOf(institute, account.id).map(({ student, link }) => ({
      studentId: student.id,
      studentName: studentName(student),
      notifyPreferences: link.notifyPreferences,
    }));
  });

  app.patch<ById>('/notifications/preferences/:id', async (request, reply) => {
    const { account, institute } = requireRole(request, 'GUARDIAN');
    const changes = parse(preferencesBody, request.body);
    // Searched among the caller's own children, so a guardian can't change the settings for
    // another child.
    const child = childrenOf(institute, account.id).find(({ student }) => student.id === request.params.id);
    if (!child) throw notFound('الطالب غير موجود');
    // Categories not sent keep their setting: finance and general both true, changed by finance
    // false, gives finance false and general true.
    const notifyPreferences = { ...child.link.notifyPreferences, ...changes };
    institute.guardianLinks.change(child.link.id, { notifyPreferences });
    return reply.code(204).send();
  });

  // One phone registers for each of its accounts, again and again: user and token together are one registration.
  app.post('/notifications/device-tokens', async (request, reply) => {
    const { account, institute } = requireSignIn(request);
    const device = parse(deviceBody, request.body);
    // Removing first avoids duplicates and takes up a changed platform. Registrations of the same
    // token by other accounts stay.
    institute.deviceTokens.removeWhere(({ userId, token }) => userId === account.id && token === device.token);
    institute.deviceTokens.add({ userId: account.id, ...device });
    return reply.code(204).send();
  });

  app.post('/notifications/device-tokens/unregister', async (request, reply) => {
    const { account, institute } = requireSignIn(request);
    const device = parse(deviceBody.pick({ token: true }), request.body);
    // Ends the registration for this account only. An unknown token removes nothing and still gets
    // 204.
    institute.deviceTokens.removeWhere(({ userId, token }) => userId === account.id && token === device.token);
    return reply.code(204).send();
  });
}

function ownNotifications({ account, institute }: Caller) {
  const own = institute.notifications.all().filter(({ userId }) => userId === account.id);
  // The id must come after the spread: it replaces the announcement's id with the notification's,
  // which is the one that the read and delete routes expect.
  return newestFirst(
    own.map(({ id, readAt, announcementId }) => ({ ...institute.announcements.get(announcementId), id, readAt })),
  );
}
