/*
 * Builds school dates and gate readings for sample data; readings go through `addPunch`, which
 * derives their day and minute.
 */
import { dateOf, type HhmmTime, stepDays, type YmdDate } from '../../core/dates';
import type { Institute } from '../institute';
import { addPunch } from './readings';
import type { PunchRecord } from './records';

export const GATE = 'gate-main';

const isSchoolDay = (day: YmdDate) => dateOf(day).getDay() <= 4;

/** School days, newest first, or earliest first with a `step` of 1. */
export function schoolDays(count: number, from: YmdDate, step = -1): YmdDate[] {
  const days: YmdDate[] = [];
  // `from` itself is left out. From a Sunday, two days back skip Saturday and Friday and give
  // Thursday, then Wednesday.
  for (let day = stepDays(from, step); days.length < count; day = stepDays(day, step)) {
    if (isSchoolDay(day)) days.push(day);
  }
  return days;
}

export function punch(
  institute: Institute,
  personId: string,
  date: YmdDate,
  time: HhmmTime,
  type: PunchRecord['type'],
) {
  const at = new Date(`${date}T${time}`).toISOString();
  addPunch(institute, { id: `punch-${personId}-${date}-${time}`, personId, type, at, deviceId: GATE });
}
