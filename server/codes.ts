import { randomInt } from 'node:crypto';
import { serverMessages } from '../core/text/strings';
import type { Clock } from './clock';
import { Refusal } from './refusal';

const LIFE_MS = 10 * 60_000;
const TRIES = 5;

/** One-time codes sent by mail or phone. Each is valid once, for ten minutes and a few attempts. */
export class Codes {
  private readonly sent = new Map<string, { code: string; expiresAt: number; triesLeft: number }>();

  constructor(private readonly clock: Clock) {}

  /** A new code for `recipient`; an older one stops working. */
  make(recipient: string): string {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.sent.set(recipient, { code, expiresAt: this.clock.now().getTime() + LIFE_MS, triesLeft: TRIES });
    return code;
  }

  /** Consumes the code. Throws a 401 if it is wrong or has expired. */
  use(recipient: string, code: string): void {
    const sent = this.sent.get(recipient);
    if (!sent || sent.triesLeft === 0 || this.clock.now().getTime() > sent.expiresAt) {
      throw new Refusal(401, serverMessages.resetOtpInvalidOrExpired);
    }
    if (sent.code !== code) {
      sent.triesLeft -= 1;
      throw new Refusal(401, serverMessages.resetOtpIncorrect);
    }
    this.sent.delete(recipient);
  }
}
