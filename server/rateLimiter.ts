import type { Clock } from './clock';
import { Refusal } from './refusal';

const WINDOW_MS = 60_000;

/** A rate limiter that counts failed attempts only, so that it never blocks people who sign in often. */
export class RateLimiter {
  private readonly failures = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly allowed: number,
  ) {}

  /** Throws a 429 after too many failures for `key` within a minute. */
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

  /** For actions that always count, such as requesting a code. */
  count(key: string): void {
    this.check(key);
    this.fail(key);
  }

  reset(key: string): void {
    this.failures.delete(key);
  }
}
