import type { Clock } from './clock';
import { Refusal } from './refusal';

const WINDOW_MS = 60_000;

/** Counts what went wrong, not what was asked: people who sign in often are never held up. */
export class Tries {
  private readonly failures = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly allowed: number,
  ) {}

  /** Refuses with 429 when too many tries for `key` failed within a minute. */
  check(key: string): void {
    const now = this.clock.now().getTime();
    const recent = (this.failures.get(key) ?? []).filter((moment) => moment > now - WINDOW_MS);
    this.failures.set(key, recent);
    if (recent.length < this.allowed) return;
    const seconds = Math.ceil((recent[0]! + WINDOW_MS - now) / 1000);
    throw new Refusal(429, 'محاولات كثيرة جداً', { 'Retry-After': String(seconds) });
  }

  fail(key: string): void {
    this.failures.set(key, [...(this.failures.get(key) ?? []), this.clock.now().getTime()]);
  }

  /** For what counts each time, such as asking for a code. */
  count(key: string): void {
    this.check(key);
    this.fail(key);
  }

  forget(key: string): void {
    this.failures.delete(key);
  }
}
