/** @jest-environment node */
import { testServer } from '../testing/people';

/**
 * The category matches the "general" preference that a test below switches off. Tests spread this
 * object and override the title where they need different content.
 */
const message = { category: 'general', title: 'اجتماع', body: 'مساء الخميس', urgent: false };

test('an announcement reaches people at once, their phones in the morning, and goes for everyone', async () => {
  // The clock is set to late evening, so that delivery to phones has to wait for the next morning.
  const { app, signIn } = await testServer({ now: new Date('2026-03-02T22:00') });
  const secretary = await signIn('secretary@alnoor.test');
  const guardian = await signIn('guardian2@alnoor.test');
  const student = await signIn('student@alnoor.test');
  // One phone is registered twice by the guardian and once by the student. The outbox below must
  // still hold exactly one entry for each of these two accounts.
  for (const { call } of [guardian, guardian, student]) {
    await call('POST', '/notifications/device-tokens', { token: 'shared-phone', platform: 'ANDROID' });
  }
  const userIds = ['alnoor-guardian2', 'alnoor-student-1', 'alnoor-secretary'];
  expect((await guardian.call('POST', '/notifications/send', { ...message, userIds })).status).toBe(403);
  // One recipient that the sender can't reach is enough for a 404.
  expect((await secretary.call('POST', '/notifications/send', { ...message, userIds: ['amal-teacher'] })).status).toBe(
    404,
  );
  await secretary.call('POST', '/notifications/send', { ...message, userIds });

  // A count of 1 also shows that the refused attempt above, which named this guardian, stored
  // nothing.
  expect((await guardian.call('GET', '/notifications/unread-count')).body.count).toBe(1);
  expect(app.state.outbox).toMatchObject(
    ['alnoor-guardian2', 'alnoor-student-1'].map((accountUserId) => ({
      data: { accountUserId },
      deliverAt: new Date('2026-03-03T07:00').toISOString(),
    })),
  );

  const [own] = (await guardian.call('GET', '/notifications')).body.data;
  expect((await student.call('PATCH', `/notifications/${own.id}/read`)).status).toBe(404);
  // Guardians can't delete for everyone, not even starting from their own copy.
  expect((await guardian.call('POST', '/notifications/bulk-delete', { ids: [own.id], scope: 'all' })).status).toBe(403);
  // The secretary was among the recipients and so has a copy, whose id is enough to delete
  // everyone's.
  const [sent] = (await secretary.call('GET', '/notifications')).body.data;
  await secretary.call('POST', '/notifications/bulk-delete', { ids: [sent.id], scope: 'all' });
  expect((await guardian.call('GET', '/notifications')).body.data).toEqual([]);
});

test('an announcement that a browser repeats arrives once, and not at all once switched off for every child', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const guardian = await signIn('guardian@alnoor.test');
  const unread = async () => (await guardian.call('GET', '/notifications/unread-count')).body.count;
  const send = (title: string) =>
    admin.call('POST', '/notifications/send', { ...message, title, userIds: ['alnoor-guardian'] });
  const children = (await guardian.call('GET', '/notifications/preferences')).body as { studentId: string }[];
  // The count before this test sends anything; the later numbers build on it.
  expect(await unread()).toBe(12);
  // Switching off one child isn't enough: the guardian still gets the announcement because of the
  // other child.
  await guardian.call('PATCH', `/notifications/preferences/${children[0]?.studentId}`, { general: false });
  await send('اجتماع');
  // The same content again within a second gets the first answer, so the count rises only from 12
  // to 13.
  await send('اجتماع');
  expect(await unread()).toBe(13);
  await guardian.call('PATCH', `/notifications/preferences/${children[1]?.studentId}`, { general: false });
  // A new title is needed here. A repeated one could leave the count at 13 just for being a
  // repeat.
  await send('رحلة');
  expect(await unread()).toBe(13);
  expect((await guardian.call('PATCH', '/notifications/preferences/student-3', { general: false })).status).toBe(404);
});

test('nothing reaches an account whose access was taken away', async () => {
  const { app, signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const teacher = await signIn('teacher@alnoor.test');
  // The phone is registered first, so an empty outbox can't be explained by a missing phone.
  await teacher.call('POST', '/notifications/device-tokens', { token: 'phone', platform: 'ANDROID' });
  await admin.call('PATCH', '/users/alnoor-teacher', { isActive: false });
  await admin.call('POST', '/notifications/send', { ...message, userIds: ['alnoor-teacher'] });
  expect(app.state.outbox).toEqual([]);
  // Access is restored only to look at the list: a total of 0 shows that the announcement wasn't
  // kept for later.
  await admin.call('PATCH', '/users/alnoor-teacher', { isActive: true });
  expect((await (await signIn('teacher@alnoor.test')).call('GET', '/notifications')).body.total).toBe(0);
});
