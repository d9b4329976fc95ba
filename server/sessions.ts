import { randomBytes, randomUUID } from 'node:crypto';
import { jwtVerify, SignJWT } from 'jose';
import type { TokenPair } from '../core/session/records';
import type { Clock } from './clock';

export type Session = {
  id: string;
  userId: string;
  instituteId: string;
  deviceId: string;
  refreshToken: string;
  previous: { refreshToken: string; validUntil: number } | null;
};

/**
 * How long the previous refresh token stays valid: a lost answer or two parallel refreshes must not sign a person out.
 */
const PREVIOUS_TOKEN_MS = 60_000;

/** The active sessions, at most one for each user and device. */
export class Sessions {
  /** The lifetime of new access tokens. */
  accessSeconds = 15 * 60;
  private readonly key = crypto.getRandomValues(new Uint8Array(32));
  private readonly live = new Map<string, Session>();

  constructor(private readonly clock: Clock) {}

  start(who: { userId: string; instituteId: string; deviceId: string }): Promise<TokenPair> {
    this.endWhere((session) => session.userId === who.userId && session.deviceId === who.deviceId);
    const session: Session = { ...who, id: randomUUID(), refreshToken: newRefreshToken(), previous: null };
    this.live.set(session.id, session);
    return this.pairOf(session);
  }

  /** Returns the session of a valid access token. */
  async ofAccessToken(token: string): Promise<Session | undefined> {
    try {
      const { payload } = await jwtVerify(token, this.key, { currentDate: this.clock.now() });
      return this.live.get(String(payload.sid));
    } catch {
      return undefined;
    }
  }

  ofRefreshToken(token: string): Session | undefined {
    const now = this.clock.now().getTime();
    return [...this.live.values()].find(
      ({ refreshToken, previous }) =>
        refreshToken === token || (previous?.refreshToken === token && now <= previous.validUntil),
    );
  }

  /**
   * Issues new tokens and rotates the refresh token. A request with the previous one gets the same new refresh token.
   */
  renew(session: Session, presentedToken = session.refreshToken): Promise<TokenPair> {
    if (presentedToken === session.refreshToken) {
      session.previous = {
        refreshToken: session.refreshToken,
        validUntil: this.clock.now().getTime() + PREVIOUS_TOKEN_MS,
      };
      session.refreshToken = newRefreshToken();
    }
    return this.pairOf(session);
  }

  end(session: Session): void {
    this.live.delete(session.id);
  }

  endAllOf(userId: string, but?: Session): void {
    this.endWhere((session) => session.userId === userId && session !== but);
  }

  private endWhere(matches: (session: Session) => boolean): void {
    [...this.live.values()].filter(matches).forEach((session) => this.end(session));
  }

  private async pairOf(session: Session): Promise<TokenPair> {
    const seconds = Math.floor(this.clock.now().getTime() / 1000);
    const accessToken = await new SignJWT({ tid: session.instituteId, sid: session.id })
      .setProtectedHeader({ alg: 'HS256' })
      .setSubject(session.userId)
      .setIssuedAt(seconds)
      .setExpirationTime(seconds + this.accessSeconds)
      .sign(this.key);
    return { accessToken, refreshToken: session.refreshToken };
  }
}

const newRefreshToken = () => randomBytes(32).toString('base64url');
