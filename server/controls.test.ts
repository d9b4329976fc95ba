/** @jest-environment node */
import { testServer } from './testing/people';

test('the test steps are there only when asked for', async () => {
  // Without the option `controls` the path is unknown, hence the 404.
  const { call } = await testServer();
  expect((await call('GET', '/__control/requests')).status).toBe(404);
});

test('a fault hits the requests it was meant for, and the log keeps no secret', async () => {
  const { call, signIn } = await testServer({ controls: true });
  // The fault starts at the second matching request and lasts for two, so of the four calls below
  // the second and third fail.
  const fault = {
    method: 'GET',
    path: '/auth/me',
    nth: 2,
    times: 2,
    status: 503,
    message: 'عطل',
    headers: { 'Retry-After': '0.5' },
  };
  expect((await call('POST', '/__control/fault', fault)).status).toBe(204);
  const admin = await signIn('admin@alnoor.test');
  const replies = [];
  // The calls run one after the other, because the fault counts requests in the order they arrive.
  for (let count = 0; count < 4; count += 1) replies.push(await admin.call('GET', '/auth/me'));
  expect(replies.map(({ status }) => status)).toEqual([200, 503, 503, 200]);
  expect(replies[1]).toMatchObject({ body: { message: 'عطل' }, headers: { 'retry-after': '0.5' } });

  await call('POST', '/auth/refresh', { refreshToken: admin.tokens.refreshToken });
  const log = JSON.stringify((await call('GET', '/__control/requests')).body);
  // Finding the address shows that bodies are logged at all; otherwise the two checks below would
  // pass on an empty log.
  expect(log).toContain('admin@alnoor.test');
  expect(log).not.toContain('sample-pass');
  expect(log).not.toContain(admin.tokens.refreshToken);
});
