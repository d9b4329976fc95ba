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

/** Whole days by the calendar, so that one before midnight was sent yesterday; the future counts as today. */
export function daysAgo(timestamp: string, now = new Date()): number {
  // Rounded, for a day on which the clocks change has 23 or 25 hours.
  const days = Math.round((midnightOf(now) - midnightOf(new Date(timestamp))) / DAY_MS);
  return Number.isNaN(days) ? Number.MAX_SAFE_INTEGER : Math.max(0, days);
}

export function dayGroupOf(timestamp: string, now = new Date()): DayGroupKey {
  const days = daysAgo(timestamp, now);
  if (days === 0) return 'today';
  if (days === 1) return 'yesterday';
  return days <= 6 ? 'week' : 'older';
}

/** Each group keeps the order that the notifications came in; the empty ones are left out. */
export function groupByDay(items: NotificationItem[], now = new Date()): DayGroup[] {
  const groups = GROUPS.map((group): DayGroup => ({ ...group, items: [] }));
  for (const item of items) groups.find(({ key }) => key === dayGroupOf(item.createdAt, now))?.items.push(item);
  return groups.filter((group) => group.items.length > 0);
}
