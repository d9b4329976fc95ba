import {
  dateOf,
  daysBetween,
  formatChalkDate,
  type Month,
  monthOf,
  toYMD,
  type YmdDate,
  ymdOf,
} from '../../core/dates';
import { LEVANT_MONTHS } from '../../core/months';
import { compareNames } from '../../core/text/arabic';
import { DAYS_FROM_SATURDAY, WEEKDAYS } from '../../core/weekdays';
import type { CalendarEvent } from './records';

type Dates = Pick<CalendarEvent, 'startDate' | 'endDate'>;

const startOf = ({ startDate }: Dates): YmdDate => startDate.slice(0, 10);
const endOf = ({ endDate }: Dates): YmdDate => endDate.slice(0, 10);

/** Starting on Saturday, without the article "ال". */
export const AR_WEEKDAYS_SHORT = DAYS_FROM_SATURDAY.map((day) => WEEKDAYS[day].slice(2));

/** "آذار 2025" */
export const monthLabel = ({ year, month }: Month) => `${LEVANT_MONTHS[month]} ${year}`;

export const eventCoversYMD = (event: Dates, day: YmdDate) => startOf(event) <= day && day <= endOf(event);

export const isMultiDay = (event: Dates) => startOf(event) !== endOf(event);

export const isPast = (event: Dates, today: YmdDate) => endOf(event) < today;

export const eventDayCount = (event: Dates) => Math.max(1, daysBetween(startOf(event), endOf(event)) + 1);

/** Whether the event overlaps the month. */
export function touchesMonth(event: Dates, { year, month }: Month): boolean {
  const prefix = toYMD(year, month, 1).slice(0, 7);
  return startOf(event).slice(0, 7) <= prefix && prefix <= endOf(event).slice(0, 7);
}

/** "3 – 5 آذار 2025". Month and year are repeated only if they differ. */
export function formatRangeLong(start: string, end: string): string {
  const [from, to] = [start, end].map((value) => dateOf(value.slice(0, 10))) as [Date, Date];
  if (start.slice(0, 10) === end.slice(0, 10)) return formatChalkDate(start);
  if (from.getFullYear() !== to.getFullYear()) return `${formatChalkDate(start)} – ${formatChalkDate(end)}`;
  const first = from.getMonth() === to.getMonth() ? '' : ` ${LEVANT_MONTHS[from.getMonth()]}`;
  return `${from.getDate()}${first} – ${formatChalkDate(end)}`;
}

/** The time until the event in words, or undefined once it is over. */
export function relativeLabel(event: Dates, today: YmdDate): string | undefined {
  if (isPast(event, today)) return undefined;
  const days = daysBetween(today, startOf(event));
  if (days < 0) return 'جارٍ الآن';
  const near = ['اليوم', 'غدًا', 'بعد يومين'][days];
  return near ?? `بعد ${days} ${days <= 10 ? 'أيام' : 'يومًا'}`;
}

/** Six weeks, starting on the Saturday on or before the 1st. */
export function monthMatrix({ year, month }: Month): Date[][] {
  const lead = (new Date(year, month, 1).getDay() + 1) % 7;
  // Steps by calendar day instead of 24 hours, because of daylight saving time.
  return Array.from({ length: 6 }, (_, week) =>
    Array.from({ length: 7 }, (_, day) => new Date(year, month, 1 - lead + week * 7 + day)),
  );
}

const byStart = (a: CalendarEvent, b: CalendarEvent) =>
  startOf(a) === startOf(b) ? compareNames(a.title, b.title) : startOf(a) < startOf(b) ? -1 : 1;

const byEndLatestFirst = (a: CalendarEvent, b: CalendarEvent) =>
  endOf(a) === endOf(b) ? byStart(b, a) : endOf(a) > endOf(b) ? -1 : 1;

const upcoming = (events: CalendarEvent[], today: YmdDate) =>
  events.filter((event) => !isPast(event, today)).sort(byStart);

const pastEvents = (events: CalendarEvent[], today: YmdDate) => events.filter((event) => isPast(event, today));

export type AgendaGroup = { key: string; title: string; data: CalendarEvent[] };

/** Groups upcoming events by how soon they begin. Past events are a separate list. */
export function groupAgenda(events: CalendarEvent[], today: YmdDate): { groups: AgendaGroup[]; past: CalendarEvent[] } {
  const groupOf = (event: CalendarEvent) => {
    const days = daysBetween(today, startOf(event));
    if (days <= 0) return { key: 'today', title: 'اليوم' };
    if (days === 1) return { key: 'tomorrow', title: 'غدًا' };
    if (days <= 7) return { key: 'week', title: 'هذا الأسبوع' };
    return { key: `m-${startOf(event).slice(0, 7)}`, title: monthLabel(monthOf(event.startDate)) };
  };
  return {
    groups: groupConsecutive(upcoming(events, today), groupOf),
    past: pastEvents(events, today).sort(byEndLatestFirst),
  };
}

export type MonthGroup = AgendaGroup & { past: boolean };

/** Groups all events by the month in which they begin: upcoming ones first, then past ones, newest first. */
export function groupByMonth(events: CalendarEvent[], today: YmdDate): MonthGroup[] {
  const groupOf = (past: boolean) => (event: CalendarEvent) => {
    const title = monthLabel(monthOf(event.startDate));
    return {
      key: `${past ? 'p' : 'm'}-${startOf(event).slice(0, 7)}`,
      title: past ? `${title} · منقضية` : title,
      past,
    };
  };
  return [
    ...groupConsecutive(upcoming(events, today), groupOf(false)),
    ...groupConsecutive(
      pastEvents(events, today).sort((a, b) => byStart(b, a)),
      groupOf(true),
    ),
  ];
}

/** Groups consecutive events with the same key. */
function groupConsecutive<Head extends { key: string }>(
  events: CalendarEvent[],
  headOf: (event: CalendarEvent) => Head,
) {
  const groups: (Head & { data: CalendarEvent[] })[] = [];
  for (const event of events) {
    const head = headOf(event);
    const last = groups.at(-1);
    if (last?.key === head.key) last.data.push(event);
    else groups.push({ ...head, data: [event] });
  }
  return groups;
}

/** The events of each day of the month, sorted by type. */
export function eventsByDay(events: CalendarEvent[], shown: Month, typeOrder: readonly string[]) {
  const inOrder = [...events].sort((a, b) => typeOrder.indexOf(a.type) - typeOrder.indexOf(b.type));
  const days = monthMatrix(shown)
    .flat()
    .filter((date) => date.getMonth() === shown.month)
    .map(ymdOf);
  return new Map(days.map((day) => [day, inOrder.filter((event) => eventCoversYMD(event, day))]));
}
