import type { NotificationItem } from './records';

const DAY_MS = 86_400_000;

const GROUPS = [
  { key: 'today', title: 'اليوم' },
  { key: 'yesterday', title: 'أمس' },
  { key: 'week', title: 'هذا الأسبوع' },
  { key: 'older', title: 'أقدم' },
] as const;

type DayGroupKey = (typeof GROUPS)[number]['key'];

type DayGroup = { key: DayGroupKey; title: string; items: NotificationItem[] };

const midnightOf = (time: Date) => new Date(time).setHours(0, 0, 0, 0);

/** Counts calendar days, so anything sent before midnight is from yesterday. Future timestamps count as today. */
export function daysAgo(timestamp: string, now = new Date()): number {
  // Rounded, because days have 23 or 25 hours when daylight saving time begins or ends.
  const days = Math.round((midnightOf(now) - midnightOf(new Date(timestamp))) / DAY_MS);
  return Number.isNaN(days) ? Number.MAX_SAFE_INTEGER : Math.max(0, days);
}

export function dayGroupOf(timestamp: string, now = new Date()): DayGroupKey {
  const days = daysAgo(timestamp, now);
  if (days === 0) return 'today';
  if (days === 1) return 'yesterday';
  return days <= 6 ? 'week' : 'older';
}

/** Keeps the order of the notifications and leaves out empty groups. */
export function groupByDay(items: NotificationItem[], now = new Date()): DayGroup[] {
  const groups = GROUPS.map((group): DayGroup => ({ ...group, items: [] }));
  for (const item of items) groups.find(({ key }) => key === dayGroupOf(item.createdAt, now))?.items.push(item);
  return groups.filter((group) => group.items.length > 0);
}
