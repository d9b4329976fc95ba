import { minuteOfDay, type YmdDate, ymdOf } from '../../core/dates';
import { gatePersonId } from '../gate/people';
import type { Institute } from '../institute';
import { DAY_AHEAD, DAY_OVER } from './judgement';
import type { PunchRecord } from './records';

/** Adds a gate reading, with its day and minute in the school's time zone. */
export function addPunch(
  { punches }: Institute,
  punch: Omit<PunchRecord, 'id' | 'date' | 'minute'> & { id?: string },
): PunchRecord {
  const moment = new Date(punch.at);
  return punches.add({ date: ymdOf(moment), minute: minuteOfDay(moment), ...punch });
}

/** Leaves out future readings: the sample data contains the whole first day from the start. */
export function withoutFuture({ clock }: Institute, punches: readonly PunchRecord[]): PunchRecord[] {
  const now = clock.now().toISOString();
  return punches.filter(({ at }) => at <= now);
}

const byTime = (a: PunchRecord, b: PunchRecord) => (a.at < b.at ? -1 : 1);

/** One person's readings of one day, earliest first. */
export const punchesOn = (institute: Institute, personId: string, date: YmdDate): PunchRecord[] =>
  withoutFuture(
    institute,
    institute.punches.where('personId', gatePersonId(institute, personId)).filter((punch) => punch.date === date),
  ).sort(byTime);

/** The readings of a day, grouped by person. */
export function punchesByPerson(institute: Institute, date: YmdDate): (personId: string) => PunchRecord[] {
  const byPerson = new Map<string | null, PunchRecord[]>();
  for (const punch of withoutFuture(institute, institute.punches.where('date', date))) {
    const own = byPerson.get(punch.personId);
    if (own) own.push(punch);
    else byPerson.set(punch.personId, [punch]);
  }
  byPerson.forEach((own) => own.sort(byTime));
  return (personId) => byPerson.get(gatePersonId(institute, personId)) ?? [];
}

/** One person's readings, newest first. */
export const punchesOf = (institute: Institute, personId: string): PunchRecord[] =>
  withoutFuture(institute, institute.punches.where('personId', gatePersonId(institute, personId)))
    .sort(byTime)
    .reverse();

/**
 * Whether the gate read any student, or any staff member, that day. A day without readings was a holiday or a power
 * cut, and must not make anybody absent.
 */
export function gateRead(institute: Institute, who: 'students' | 'accounts', date: YmdDate): boolean {
  const now = institute.clock.now().toISOString();
  return institute.punches.where('date', date).some(({ at, personId }) => at <= now && institute[who].find(personId));
}

/** The current time as minutes of that day; `DAY_OVER` or `DAY_AHEAD` for other days. */
export function nowOn({ clock }: Institute, date: YmdDate): number {
  const today = clock.today();
  if (date !== today) return date < today ? DAY_OVER : DAY_AHEAD;
  return minuteOfDay(clock.now());
}
