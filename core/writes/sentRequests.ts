import { createQueue } from '../queue';
import { unreadKey } from '../session/accounts';
import { getItem, setItem } from '../storage/secureStorage';
import { withoutSecrets } from './recordFields';

/** A request that was sent, whose outcome the person hasn't read so far. */
export interface SentRequest {
  input: unknown;
  /** The ids of the equal records that there were before. */
  before: readonly string[];
  sentAt: number;
  /** What was sent, in words. */
  subject?: string;
  /** The opened form that sent it. No form outlives the app. */
  form?: unknown;
  /** The record, if the server has sent it. */
  answer?: object;
  readAt?: number;
  /** How it has ended, if that leaves open whether the record is there. */
  failure?: unknown;
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** The app may be closed before the answer comes, so requests are stored too. Cleared by tests that start anew. */
export const inMemory = new Map<string, SentRequest>();
const changes = createQueue();

const keyOf = (userId: string, kind: string, text = '') => `${userId} ${kind} ${text}`;

/** What was entered, as the storage keeps it. */
export const textOf = (input: unknown) => JSON.stringify(input, withoutSecrets);

const isRecent = ({ sentAt }: SentRequest) => Date.now() - sentAt < DAY_MS;

/** Read anew each time, because another browser tab may have added some. */
async function readStored(userId: string): Promise<Record<string, SentRequest>> {
  const stored: Record<string, SentRequest> = JSON.parse((await getItem(unreadKey(userId))) ?? '{}');
  return Object.fromEntries(Object.entries(stored).filter(([, request]) => isRecent(request)));
}

const store = (userId: string, requests: Record<string, SentRequest>) =>
  setItem(unreadKey(userId), JSON.stringify(requests, withoutSecrets));

let moments = 0;

/** Counts instead of measuring: a press and what comes before it may share a millisecond. */
export const nextMoment = () => (moments += 1);

/** The request whose outcome the person hadn't read by then: an equal one that was answered, or else the latest. */
export async function unreadOf(userId: string, kind: string, input: unknown, then: number) {
  const isUnread = (request?: SentRequest) => !!request && isRecent(request) && !(request.readAt! < then);
  const key = keyOf(userId, kind);
  const known = inMemory.get(key);
  const unread = [inMemory.get(keyOf(userId, kind, textOf(input))), known].find(isUnread);
  if (unread) return unread;
  const { [kind]: stored } = await changes
    .run(() => readStored(userId))
    .catch(() => ({}) as Record<string, SentRequest>);
  // A storage that can't be written any more still holds what was read long ago.
  if (!stored || (known && stored.sentAt <= known.sentAt)) return undefined;
  inMemory.set(key, stored);
  return stored;
}

/** Sending doesn't wait for the storage, nor fail with it. */
export function remember(userId: string, kind: string, request: SentRequest): void {
  const { input, subject, before, sentAt, answer } = request;
  inMemory.set(keyOf(userId, kind), request);
  if (answer) inMemory.set(keyOf(userId, kind, textOf(input)), request);
  changes
    .run(async () => {
      const stored = await readStored(userId);
      // By then the person may have signed out, or sent another one in another browser tab.
      if (answer && stored[kind]?.sentAt !== sentAt) return;
      await store(userId, { ...stored, [kind]: { input, subject, before, sentAt, answer: answer && {} } });
    })
    .catch(() => undefined);
}

/**
 * `isAwaited` keeps it in memory for the presses that came before: to them it goes on counting as unread. Otherwise only
 * the time stays, and nothing of what was entered.
 */
export function forget(userId: string, kind: string, request: SentRequest, isAwaited = false): void {
  const [key, ownKey] = [keyOf(userId, kind), keyOf(userId, kind, textOf(request.input))];
  request.readAt ??= nextMoment();
  if (!isAwaited && inMemory.get(ownKey) === request) inMemory.delete(ownKey);
  if (!isAwaited && inMemory.get(key) === request) {
    inMemory.set(key, { input: null, before: [], sentAt: request.sentAt, readAt: 0 });
  }
  changes
    .run(async () => {
      const { [kind]: stored, ...others } = await readStored(userId);
      if (stored?.sentAt === request.sentAt) await store(userId, others);
    })
    .catch(() => undefined);
}
