/*
 * Tests the day grouping at ten past midnight, when elapsed hours and calendar days disagree most:
 * 23:50 is only twenty minutes earlier, yet belongs to yesterday.
 */
import type { NotificationItem } from './records';
import { groupByDay } from './rules';

const sentAt = (createdAt: string) => ({ id: createdAt, createdAt }) as NotificationItem;

test('notifications are grouped by calendar day, and keep their order within each group', () => {
  // Without an offset these strings are read as local time, so the expected groups don't depend on
  // the machine's time zone.
  const now = new Date('2026-10-12T00:10:00');
  const items = [
    '2026-10-12T09:00:00',
    '2026-10-11T23:50:00',
    '2026-10-12T00:05:00',
    '2026-10-06T00:00:00',
    '2026-10-05T23:59:00',
    'not a time',
  ].map(sentAt);

  expect(groupByDay(items, now).map(({ key, items }) => [key, ...items.map(({ id }) => id)])).toEqual([
    ['today', '2026-10-12T09:00:00', '2026-10-12T00:05:00'],
    ['yesterday', '2026-10-11T23:50:00'],
    ['week', '2026-10-06T00:00:00'],
    ['older', '2026-10-05T23:59:00', 'not a time'],
  ]);
  expect(groupByDay(items.slice(1, 2), now).map(({ key }) => key)).toEqual(['yesterday']);
});
