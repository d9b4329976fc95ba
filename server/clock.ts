import { type YmdDate, ymdOf } from '../core/dates';

/** The server's one source of time: the machine's, or a moment that a test has fixed. */
export class Clock {
  private fixedAt: number | null = null;

  constructor(fixedAt?: Date) {
    this.fix(fixedAt ?? null);
  }

  now(): Date {
    return new Date(this.fixedAt ?? Date.now());
  }

  today(): YmdDate {
    return ymdOf(this.now());
  }

  /** Stops the clock at `moment`; null lets it run again. */
  fix(moment: Date | null): void {
    this.fixedAt = moment?.getTime() ?? null;
  }
}
