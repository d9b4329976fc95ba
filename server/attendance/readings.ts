import { minuteOfDay, type YmdDate, ymdOf } from '../../core/dates';
import { holderOf } from '../gate/people';
import type { Institute } from '../institute';
import { DAY_AHEAD, DAY_OVER } from './judgement';
import type { PunchRecord } from './records';

/** The way of every reading into the school's records. */
export function addPunch(
  { punches }: Institute,
  punch: Omit<PunchRecord, 'id' | 'date' | 'minute'> & { id?: string },
): PunchRecord {
  const moment = new Date(punch.at);
  return punches.add({ date: ymdOf(moment), minute: minuteOfDay(moment), ...punch });
}

/**
 * Leaves out what the clock hasn't reached: the made-up schools hold the whole of their first day, whose readings come
 * in as its hours pass.
 */
export function untilNow({ clock }: Institute, punches: readonly PunchRecord[]): PunchRecord[] {
  const now = clock.now().toISOString();
  return punches.filter(({ at }) => at <= now);
}

const byTime = (a: PunchRecord, b: PunchRecord) => (a.at < b.at ? -1 : 1);

/** One person's of one day, the earliest first. */
export const punchesOn = (institute: Institute, personId: string, date: YmdDate): PunchRecord[] =>
  untilNow(
    institute,
    institute.punches.where('personId', holderOf(institute, personId)).filter((punch) => punch.date === date),
  ).sort(byTime);

/** The same of everybody at once. */
export function punchesByPerson(institute: Institute, date: YmdDate): (personId: string) => PunchRecord[] {
  const byPerson = new Map<string | null, PunchRecord[]>();
  for (const punch of untilNow(institute, institute.punches.where('date', date))) {
    const own = byPerson.get(punch.personId);
    if (own) own.push(punch);
    else byPerson.set(punch.personId, [punch]);
  }
  byPerson.forEach((own) => own.sort(byTime));
  return (personId) => byPerson.get(personId) ?? [];
}

/** One person's, the latest first. */
export const punchesOf = (institute: Institute, personId: string): PunchRecord[] =>
  untilNow(institute, institute.punches.where('personId', holderOf(institute, personId)))
    .sort(byTime)
    .reverse();

/**
 * Whether the gate read any student, or anybody who works here. Where it read none all day there was no school for them,
 * or no power for the gate: that says nothing against anybody.
 */
export function gateRead(institute: Institute, who: 'students' | 'accounts', date: YmdDate): boolean {
  const now = institute.clock.now().toISOString();
  return institute.punches.where('date', date).some(({ at, personId }) => at <= now && institute[who].find(personId));
}

/** Minutes since midnight, as seen from that day. */
export function nowOn({ clock }: Institute, date: YmdDate): number {
  const today = clock.today();
  if (date !== today) return date < today ? DAY_OVER : DAY_AHEAD;
  return minuteOfDay(clock.now());
}
