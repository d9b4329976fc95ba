/** @jest-environment node */
import { testServer } from '../testing/people';

// The words are spelled without the hamza or in full, and both must match entries stored as
// «إضافة». An end date in 2020 lies before the sample accounts were created, so it finds none.
test.each([
  ['action=اضافه', true],
  ['module=الحسابات&action=إضافة&from=2020-01-01', true],
  ['action=اضافه&to=2020-01-01', false],
  ['module=الاشعارات', false],
])('entries on new accounts are found by %s: %s', async (filter, isFound) => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const { body } = await admin.call('GET', `/audit-logs?${encodeURI(filter)}`);
  expect(body.total > 0).toBe(isFound);
});
