import type { Institute } from '../institute';
import { judgePupils } from './pupilDays';
import { judgeStaff } from './staffDays';

/** Judges the days that have passed since it was last asked, each once: whoever counts attendance asks first. */
export function judgePastDays(institute: Institute): void {
  const { clock, gateDays } = institute;
  const due = gateDays.where('isJudged', false).filter(({ id }) => id < clock.today());
  for (const { id } of due) {
    judgePupils(institute, id);
    judgeStaff(institute, id);
    gateDays.change(id, { isJudged: true });
  }
}
